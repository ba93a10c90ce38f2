/*
 * Reads and prints the messages that ForeFlight, Stratux and Levil have added to GDL90. The
 * readers take big-endian fields at fixed offsets and scale them, and most fields with a number
 * for "missing" go through readUnless, which leaves the optional empty. Both attitude messages
 * store roll, pitch and heading first and then pass themselves to dropImpossibleAttitude, which
 * judges the three together. The ForeFlight readers check the sub-message number before they touch
 * a field.
 */
#include "protocols/gdl90/VendorMessages.h"

#include <cmath>

#include "core/Logger.h"
#include "core/units/UnitConverter.h"
#include "protocols/gdl90/MessageFields.h"

// Each is the highest number that its kind of field can hold.
static constexpr int noSignedValue = 0x7FFF, noUnsignedValue = 0xFFFF, noByteValue = 0xFF;
static constexpr double tenths = 0.1, hundredths = 0.01;

// Degrees in tenths; nothing where the field says that there is none.
static std::optional<double> readAngle(int field) { return readUnless(noSignedValue, field, tenths); }

// An angle that no aircraft can have shows that the message is broken: then it tells no attitude at all.
template <class Message>
static void dropImpossibleAttitude(Message& message) {
  // A missing angle counts as 0 here and so never condemns the others. The limits themselves are
  // allowed: a roll of 180 stays, one of 180.1 clears all three angles.
  constexpr double halfTurn = 180, fullTurn = 360;
  if (std::abs(message.roll.value_or(0)) > halfTurn || std::abs(message.pitch.value_or(0)) > halfTurn ||
      std::abs(message.heading.value_or(0)) > fullTurn)
    message.roll = message.pitch = message.heading = std::nullopt;
}

// ---- ForeFlight ----

static bool isSubMessage(const MessageBytes& raw, int expected, const std::string& name) {
  // On a mismatch the readers return at once, so a new message keeps its defaults. GDL90Parser
  // picks these classes by the same byte, so this matters to callers that choose the class
  // themselves.
  if (raw[1] != expected)
    writeLog("Error: Invalid FF " + name + " Sub-Message D: " + std::to_string(raw[1]) + "\n");
  return raw[1] == expected;
}

void FFIdMessage::readFromRaw(const MessageBytes& raw) {
  if (!isSubMessage(raw, 0, "ID")) return;
  serialNumber = raw.bigEndian(3, 8);
  deviceName = readText(raw, 11, 8);
  deviceLongName = readText(raw, 19, 16);
  // The lowest bit of byte 38, the last byte that this reader uses. The shortest frame accepted
  // for this message, 43 bytes with 4 of framing, just contains it.
  isOwnShipMSLAltitude = raw[38] & 1;
}

void FFIdMessage::print() const {
  std::cout << "FFIdMessage:\n";
  printField("serialNumber", serialNumber);
  printField("deviceName", deviceName);
  printField("deviceLongName", deviceLongName);
  printField("isOwnShipMSLAltitude", isOwnShipMSLAltitude);
}

void FFAHRSMessage::readFromRaw(const MessageBytes& raw) {
  if (!isSubMessage(raw, 1, "AHRS")) return;
  roll = readAngle(raw.s16BE(2));
  pitch = readAngle(raw.s16BE(4));
  // The highest bit says that the heading is magnetic. The others are a number with a sign.
  constexpr int magneticBit = 0x8000, signBit = 0x4000;
  // Read without a sign, because the top bit is a flag here and not part of the number.
  const int word = raw.u16BE(6);
  isTrueHeading = !(word & magneticBit);
  // Bit 14 weighs -16384 and the 14 bits below it count upwards. 0x8384 is magnetic with 900
  // steps, or 90 degrees; 0x7F7C is true with 16252 - 16384 = -132 steps, or -13.2 degrees.
  const int steps = (word & (signBit - 1)) - (word & signBit);
  heading = word == noUnsignedValue ? std::nullopt : std::optional(steps * tenths);
  dropImpossibleAttitude(*this);
  // s16BE yields -1 for the bytes FF FF, so the number for "missing" must be converted to -1 as
  // well; a plain 0xFFFF would never match.
  indicatedAirspeed = readUnless(std::int16_t(noUnsignedValue), raw.s16BE(8));
  trueAirspeed = readUnless(std::int16_t(noUnsignedValue), raw.s16BE(10));
}

void FFAHRSMessage::print() const {
  std::cout << "FFAHRSMessage:\n";
  printField("roll", roll);
  printField("pitch", pitch);
  printField("heading", heading);
  printField("isTrueHeading", isTrueHeading);
  printField("indicatedAirspeed", indicatedAirspeed);
  printField("trueAirspeed", trueAirspeed);
}

// ---- Stratux ----

void StratuxHeartbeatMessage::readFromRaw(const MessageBytes& raw) {
  isGPSValid = raw[1] & 1;
  isAHRSValid = raw[1] & 2;
  // The six bits above the two flags: 0x07 means both valid and version 1.
  protocolVersion = raw[1] >> 2;
}

void StratuxHeartbeatMessage::print() const {
  std::cout << "StratuxHeartbeatMessage:\n";
  printField("isAHRSValid", isAHRSValid);
  printField("isGPSValid", isGPSValid);
  printField("protocolVersion", protocolVersion);
}

void StratuxAHRSMessage::readFromRaw(const MessageBytes& raw) {
  roll = readAngle(raw.s16BE(4));
  pitch = readAngle(raw.s16BE(6));
  heading = readAngle(raw.s16BE(8));
  // Must come after all three angles are stored and before anyone uses them.
  dropImpossibleAttitude(*this);
  slipSkid = readUnless(noSignedValue, raw.s16BE(10), hundredths);
  yawRate = readUnless(noSignedValue, raw.s16BE(12), tenths);
  // The field counts tenths of g, so 10 gives one units::gravity.
  gLoad = readUnless(noSignedValue, raw.s16BE(14), tenths * units::gravity);
  indicatedAirspeed = readUnless(noSignedValue, raw.s16BE(16));
  constexpr double lowestFeet = -5000.5;
  // An unsigned field, hence the other number for "missing". The value is in feet until the offset
  // is added and the sum converted: 15000 becomes 9999.5 feet, then metres.
  pressureAltitudeMetres = readUnless(noUnsignedValue, raw.u16BE(18));
  if (pressureAltitudeMetres)
    pressureAltitudeMetres = (*pressureAltitudeMetres + lowestFeet) * units::metresPerFoot;
  verticalSpeed = readUnless(noSignedValue, raw.s16BE(20), units::metresPerSecondPerFootPerMinute);
}

void StratuxAHRSMessage::print() const {
  std::cout << "StratuxAHRSMessage:\n";
  printField("roll", roll);
  printField("pitch", pitch);
  printField("heading", heading);
  printField("slipSkid", slipSkid);
  printField("yawRate", yawRate);
  printField("gLoad", gLoad);
  printField("indicatedAirspeed", indicatedAirspeed);
  printField("pressureAltitude", pressureAltitudeMetres);
  printField("verticalSpeed", verticalSpeed);
}

// ---- Levil ----

void LevilAoAMessage::readFromRaw(const MessageBytes& raw) {
  constexpr double lowestFahrenheit = -50;
  aoa = readUnless(noByteValue, raw[4], hundredths);
  outsideTemp = readUnless(noByteValue, raw[5]);
  // The field starts at -50 so that one unsigned byte covers frost too: 109 means 59 degrees
  // Fahrenheit. The value stays in Fahrenheit.
  if (outsideTemp) *outsideTemp += lowestFahrenheit;
  speedOffset = std::int8_t(raw[24]);
  altitudeOffset = raw.s16BE(7);
  // The shortest frame accepted for this message ends before this field, which then reads 0.
  turbineSpeed = raw.u16BE(9);
}

void LevilAoAMessage::print() const {
  // Writes "invalid" for an empty optional, where printField would write 0 and a separate flag.
  const auto describe = [](const std::optional<double>& value) {
    return value ? convertToString(*value) : "invalid";
  };
  std::cout << "LevilAoAMessage: \naoa: " << describe(aoa) << "; outsideTemp: " << describe(outsideTemp)
            << "; speedOffset: " << speedOffset << "; altitudeOffset: " << altitudeOffset
            << "; turbineSpeed: " << turbineSpeed << '\n';
}

void LevilGPSStatus::readFromRaw(const MessageBytes& raw) {
  sbasValid = raw[4] == 3;
  numSats = raw[5];
  // Sent in tenths: 125 gives 12.5.
  power = raw.u16BE(6) * tenths;
  outputRate = raw[8];
}

void LevilGPSStatus::print() const {
  std::cout << "LevilGPSStatus: \nsbasValid: " << sbasValid << "; numSats: " << numSats
            << "; power: " << power << "; outputRate: " << outputRate << '\n';
}
