#include "devices/serial/LevilSensor.h"

#include <cmath>

#include "core/math/Angles.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "devices/DeviceInput.h"
#include "devices/FlightRecords.h"

bool LevilSensor::take(char character) {
  // The values of a sentence: angles in tenths of degrees, the turn in tenths of degrees per second, and the
  // load in thousandths of g.
  enum Value { ROLL, PITCH, YAW, LOAD_ANGLE, TURN, LOAD, STATUS, UNUSED, VALUE_COUNT };
  if (!parser.parse(character) || parser.getName() != "$RPYL") return false;
  if (parser.getValueCount() != VALUE_COUNT || convertStringTo<int>(parser.getValue(STATUS)) != 0) {
    faultLog.write("An $RPYL sentence is broken or tells of a fault.\n");
    return false;
  }
  const auto number = [this](Value value) { return convertStringTo<double>(parser.getValue(value)); };
  const auto degrees = [&](Value value) { return number(value) / 10; };
  const auto write = [this](const auto& record) { records.write(record, getEndOfLife(), UNRELIABLE); };
  const double load = number(LOAD) / 1000 * units::gravity,
               loadAngle = degrees(LOAD_ANGLE) / degreesPerRadian;
  write(Attitude_Data(createAttitude(degrees(YAW), degrees(PITCH), degrees(ROLL))));
  write(Heading_Data(degrees(YAW), 0));
  write(Acceleration_Data(load * std::sin(loadAngle), -load * std::cos(loadAngle), 0));
  write(TurnRate_Data(degrees(TURN), 0));
  return true;
}

std::string LevilSensor::getSensorDetails() const {
  return isConnected() ? "Warning: Sensor data integrity can not be determined."
                       : "Error: Device not connected.";
}
