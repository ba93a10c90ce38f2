/*
 * Turns X-Plane's data output into sensor records. The base class passes each datagram to
 * readDatagram, which checks its size, cuts it into numbered rows of eight floats and gives them
 * to readRow. That picks the function that converts the units and writes the records. Several rows
 * add to the same GPS fix, and three rows share the traffic record.
 */
#include "devices/simulators/XPlaneSensor.h"

#include <numbers>

#include "core/units/UnitConverter.h"
#include "devices/DeviceInput.h"
#include "devices/FlightRecords.h"
#include "protocols/MessageBytes.h"
#include "sensors/data/LandingBeam_Data.h"
#include "sensors/data/Traffic_Data.h"

namespace {

// The rows by their numbers in X-Plane's list.
enum Row {
  TIMES = 1,
  SPEEDS = 3,
  ATMOSPHERE = 6,
  ANGULAR_VELOCITIES = 16,
  PITCH_ROLL_HEADING = 17,
  SIDESLIP = 18,
  PLACE = 20,
  VELOCITY = 21,
  ALL_LATITUDES = 22,
  ALL_LONGITUDES = 23,
  ALL_ALTITUDES = 24,
  NAV_DEFLECTIONS = 99,
};

}  // namespace

XPlaneSensor::XPlaneSensor(ISensorContext& context, int port)
    : SimulatorSensor(context, supportedTypes,
                      {.simulator = L"XPlane",
                       .port = port,
                       .reusePort = false,
                       .largestDatagram = 512,
                       .wrongSizeText = "X-Plane's datagram isn't 1 to 14 whole rows. Its bytes: "}) {}

bool XPlaneSensor::readDatagram(std::span<const std::byte> datagram) {
  // A row takes 4 + 8 * 4 = 36 bytes, so one row makes a datagram of 41 bytes and 14 rows make
  // 509. A longer one is cut off at 512 bytes, which leaves 507 after the header. That isn't a
  // multiple of 36, so it is refused as a whole.
  constexpr std::size_t headerSize = 5, numberSize = 4, rowSize = numberSize + sizeof(XPlaneRow);
  if (datagram.size() <= headerSize || (datagram.size() - headerSize) % rowSize != 0) return false;
  const MessageBytes bytes(datagram);
  for (std::size_t offset = headerSize; offset < bytes.size(); offset += rowSize) {
    XPlaneRow row;
    // The row's number comes first, so value 0 lies 4 bytes after the row's start and value 7 lies
    // 32 bytes after it.
    for (std::size_t i = 0; i < row.size(); ++i) row[i] = bytes.f32LE(offset + (i + 1) * numberSize);
    readRow(bytes.s32LE(offset), row);
  }
  return true;
}

void XPlaneSensor::readRow(int index, const XPlaneRow& row) {
  // A row with another number is skipped without an error, and its datagram still counts as read.
  switch (index) {
    case TIMES:
      return writeTime(row[5]);
    case SPEEDS:
      return writeSpeeds(row[0], row[3]);
    case ATMOSPHERE:
      return writeAtmosphere(row[0], row[2]);
    case ANGULAR_VELOCITIES:
      return writeTurnRate(row[2]);
    case PITCH_ROLL_HEADING:
      return writeAttitude(row[0], row[1], row[2]);
    case SIDESLIP:
      return writeSideslip(row[7]);
    case PLACE:
      return writePosition(row[0], row[1], row[2]);
    case VELOCITY:
      return write(VerticalSpeed_Data(row[4], 0));
    case ALL_LATITUDES:
      return traffic.readLatitudes(row, changeTraffic());
    case ALL_LONGITUDES:
      return traffic.readLongitudes(row, changeTraffic(), records.getTime());
    case ALL_ALTITUDES:
      return traffic.readAltitudes(row, changeTraffic());
    case NAV_DEFLECTIONS:
      writeBeam(LOCALIZER, row[5]);
      return writeBeam(GLIDESLOPE, row[6]);
  }
}

// Hides the base class's function of the same name, so that each writer of the fix in this class
// also supplies the date.
GPS_Data& XPlaneSensor::changeFix() {
  GPS_Data& fix = SimulatorSensor::changeFix();
  // The position's dilution combines the horizontal and the vertical one, which the base class
  // sets to 1: the root of 1 + 1.
  fix.pdop = std::numbers::sqrt2;
  std::tie(fix.day, fix.month, fix.year) = std::tuple(1, 1, 2099);  // the simulator sends no date
  fix.dateAvailable = true;
  return fix;
}

Traffic_Data& XPlaneSensor::changeTraffic() { return records.change<Traffic_Data>(TRAFFIC, getEndOfLife()); }

void XPlaneSensor::writeTime(float hoursOfDay) {
  // Written as a negation so that NaN is refused too; converting it to int below would be
  // undefined.
  if (!(hoursOfDay >= 0 && hoursOfDay < 24)) return;
  float rest = hoursOfDay;
  // Cuts off the whole part and turns the remainder into the next smaller unit. 13.50390625 hours
  // give 13, then 0.50390625 * 60 = 30.234375 gives 30 minutes, 0.234375 * 60 = 14.0625 gives 14
  // seconds, and 62.5 remains for the milliseconds. The calls must therefore stay in this order.
  const auto takeWhole = [&rest](float nextUnitsInOne) {
    const int whole = int(rest);
    rest = (rest - float(whole)) * nextUnitsInOne;
    return whole;
  };
  GPS_Data& fix = changeFix();
  fix.hours = takeWhole(60);
  fix.minutes = takeWhole(60);
  fix.seconds = takeWhole(1000);
  fix.milliseconds = int(rest);
  fix.timeAvailable = true;
}

void XPlaneSensor::writeSpeeds(double airSpeed, double groundSpeed) {
  write(AirSpeed_Data(airSpeed, 0));
  write(GroundSpeed_Data(groundSpeed, 0));
  GPS_Data& fix = changeFix();
  fix.groundSpeedKnots = groundSpeed;
  fix.speedAvailable = true;
}

void XPlaneSensor::writeAtmosphere(double inchesOfMercury, double temperature) {
  const double hectopascals =
      inchesOfMercury * units::UnitConverter::pressureFactors[units::MILLIBARS][units::INCHES_OF_MERCURY];
  // The simulator gives one pressure and one temperature, which serve for the inside and the
  // outside alike.
  for (const bool isInside : {true, false}) {
    write(Pressure_Data(hectopascals, isInside, 0));
    write(Temperature_Data(temperature, isInside, 0));
  }
}

void XPlaneSensor::writeTurnRate(double radiansPerSecond) {
  const double degreesPerSecond = radiansPerSecond * degreesPerRadian;
  if (!TurnRate_Data(degreesPerSecond, 0).isPlausible()) return;  // it would stay in the mean for long
  // The new value is added before the mean is read, so there is a mean to dereference even at the
  // first row.
  turnRate.add(degreesPerSecond, records.getTime());
  write(TurnRate_Data(*turnRate.get(), 0));
}

void XPlaneSensor::writeAttitude(double pitch, double roll, double heading) {
  write(Attitude_Data(createAttitude(heading, pitch, roll)));
  write(Heading_Data(heading, 0));
  GPS_Data& fix = changeFix();
  // The heading also serves as the ground track, so the fix shows no drift from the wind.
  fix.groundTrack = heading;
  fix.groundTrackAvailable = true;
}

// The simulator's sideslip becomes the sideways acceleration that moves the slip indicator's ball.
void XPlaneSensor::writeSideslip(double degrees) {
  // Without sideslip the first component is 0. At 45 degrees the tangent is 1, and the sideways
  // part is as large as the vertical one.
  write(Acceleration_Data(std::tan(degrees / degreesPerRadian) * -units::gravity, -units::gravity, 0));
}

void XPlaneSensor::writePosition(double latitude, double longitude, double feet) {
  GPS_Data& fix = changeFix();
  fix.latitude = latitude;
  fix.longitude = longitude;
  fix.altitudeMetres = feet * units::metresPerFoot;
  fix.positionAvailable = fix.altitudeAvailable = true;
  write(Position_Data(Angle0to360(longitude), latitude, 0));
  write(Altitude_Data(fix.altitudeMetres, 0));
}

// As a real receiver would hear the beam: it hears the tone of 90 Hz louder than the other.
void XPlaneSensor::writeBeam(ISensorData::Type type, float dots) {
  constexpr float fullDeflection = 2.5f, gainAt90Hz = 1.24f;
  // Maps -2.5 to 2.5 dots onto 0 to 1 and holds larger deflections at the ends. On the beam, 0
  // dots give a share of 0.5 and so the amplitudes 0.62 and 0.5; 2.5 dots give 1.24 and 0, and
  // -2.5 dots give 0 and 1.
  const float share = std::clamp((dots + fullDeflection) / (2 * fullDeflection), 0.f, 1.f);
  auto& beam = records.change<LandingBeam_Data>(type, getEndOfLife());
  beam.amplitude90Hz = share * gainAt90Hz;
  beam.amplitude150Hz = 1 - share;
}
