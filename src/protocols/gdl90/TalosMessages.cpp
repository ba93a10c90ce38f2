/*
 * Reads and prints the messages of Talos devices, whose values are little-endian.
 * TalosMessage::readFromRaw reads the shared head and calls the readValues of the message's own
 * class, which stores its values and tells whether the checked ones are plausible. That answer and
 * the device's own flag make up `valid`. Each print calls printHead first and writes the values
 * only if it returns true.
 */
#include "protocols/gdl90/TalosMessages.h"

#include "protocols/gdl90/MessageFields.h"

// isBetween refuses the limits themselves, so these lie just beyond the last values that are allowed.
static constexpr double belowZero = -0.0001, beyondPole = 90.0001, beyondFullCircle = 360.0001;

// NaN fails both comparisons, so a value that isn't a number is refused too.
static bool isBetween(float value, double lower, double upper) { return value > lower && value < upper; }

template <class... Values>
static bool areSmallerThan(double limit, Values... values) {
  // The fold joins the checks with &&, so one value outside the limits makes the result false.
  return (isBetween(values, -limit, limit) && ...);
}

void TalosMessage::readFromRaw(const MessageBytes& raw) {
  timeStamp = raw.f64LE(9);
  // readValues stands first on purpose: && would skip it when the device's flag isn't 1, and the
  // fields would keep their old values.
  valid = readValues(raw) && raw[1] == 1;
}

// The time stamp goes through std::to_string, which keeps six decimals. The stream by itself would
// round to six significant digits and show 1234567.25 as 1.23457e+06.
bool TalosMessage::printHead(const char* name) const {
  std::cout << name << ":\n";
  if (valid)
    printField("timeStamp", std::to_string(timeStamp));
  else
    std::cout << "\t invalid\n";
  return valid;
}

bool TalosPressureMessage::readValues(const MessageBytes& raw) {
  staticPressure = raw.f32LE(17);
  pitotPressure = raw.f32LE(21);
  airspeedMetresPerSecond = raw.f32LE(25);
  // The lower limit lets exactly 0 pass, as when the aircraft stands still.
  return isBetween(staticPressure, belowZero, 10000) && isBetween(airspeedMetresPerSecond, belowZero, 1000);
}

void TalosPressureMessage::print() const {
  if (!printHead("TalosPressureMessage")) return;
  printField("staticPressure", staticPressure);
  printField("pitotPressure", pitotPressure);
  printField("airspeed", airspeedMetresPerSecond);
}

bool TalosTemperatureMessage::readValues(const MessageBytes& raw) {
  temperature = raw.f32LE(17);
  return isBetween(temperature, -273.15, 1000);
}

void TalosTemperatureMessage::print() const {
  if (printHead("TalosTemperatureMessage")) printField("temperature", temperature);
}

bool TalosGPSMessage::readValues(const MessageBytes& raw) {
  hasFix = raw[2] != 0;
  numberOfSatellites = raw[3];
  hours = raw[4];
  minutes = raw[5];
  seconds = raw[6];
  milliseconds = raw.u16LE(7);
  // Hours, minutes and seconds that are all 0 count as "no time"; the milliseconds have no say.
  timeValid = hours != 0 || minutes != 0 || seconds != 0;
  latitude = raw.f32LE(17);
  longitude = raw.f32LE(21);
  altitudeMetres = raw.f32LE(25);
  groundspeedMetresPerSecond = raw.f32LE(29);
  groundtrack = raw.f32LE(33);
  // A missing fix doesn't make the message invalid, so users of the position must look at hasFix
  // as well. The wide limit for longitudes admits counting from -180 to 180 as well as from 0 to
  // 360.
  return areSmallerThan(beyondPole, latitude) && areSmallerThan(beyondFullCircle, longitude, groundtrack) &&
         isBetween(altitudeMetres, -10000, 100000) && isBetween(groundspeedMetresPerSecond, -10, 1000);
}

void TalosGPSMessage::print() const {
  if (!printHead("TalosGPSMessage")) return;
  printField("hasFix", hasFix);
  printField("numberOfSatellites", numberOfSatellites);
  printField("hours", hours);
  printField("minutes", minutes);
  printField("seconds", seconds);
  printField("milliseconds", milliseconds);
  printField("timeValid", timeValid);
  printField("latitude", latitude);
  printField("longitude", longitude);
  printField("altitude", altitudeMetres);
  printField("groundspeed", groundspeedMetresPerSecond);
  printField("groundtrack", groundtrack);
}

bool TalosGyroMessage::readValues(const MessageBytes& raw) {
  // Radians, slightly more than two pi, so that a rate of exactly one turn per second still
  // passes.
  constexpr double oneTurnPerSecond = 6.2832856;
  gyroX = raw.f32LE(17);
  gyroY = raw.f32LE(21);
  gyroZ = raw.f32LE(25);
  return areSmallerThan(oneTurnPerSecond, gyroX, gyroY, gyroZ);
}

void TalosGyroMessage::print() const {
  if (!printHead("TalosGyroMessage")) return;
  printField("gyroX", gyroX);
  printField("gyroY", gyroY);
  printField("gyroZ", gyroZ);
}

bool TalosAccMessage::readValues(const MessageBytes& raw) {
  // Ten times 9.81 metres per second squared.
  constexpr double tenG = 98.1;
  accX = raw.f32LE(17);
  accY = raw.f32LE(21);
  accZ = raw.f32LE(25);
  return areSmallerThan(tenG, accX, accY, accZ);
}

void TalosAccMessage::print() const {
  if (!printHead("TalosAccMessage")) return;
  printField("accX", accX);
  printField("accY", accY);
  printField("accZ", accZ);
}

bool TalosAoAMessage::readValues(const MessageBytes& raw) {
  AoA = raw.f32LE(17);
  cleanAoA = raw.f32LE(41);
  dirtyAoA = raw.f32LE(45);
  // The limits are symmetric, so the negative stall angles that stand for "unknown" pass and the
  // message stays valid.
  return areSmallerThan(beyondFullCircle, AoA, cleanAoA, dirtyAoA);
}

void TalosAoAMessage::print() const {
  if (!printHead("TalosAoAMessage")) return;
  printField("AoA", AoA);
  printField("cleanAoA", cleanAoA);
  printField("dirtyAoA", dirtyAoA);
}
