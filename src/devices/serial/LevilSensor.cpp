/*
 * Turns "$RPYL" sentences into records of attitude, heading, acceleration and turn rate. A
 * sentence with a wrong number of values or a fault in its status is dropped whole, whereas a
 * single missing value holds back just the records that need it.
 */
#include "devices/serial/LevilSensor.h"

#include <array>
#include <cmath>

#include "core/math/Angles.h"
#include "core/units/UnitConverter.h"
#include "devices/DeviceInput.h"
#include "devices/FlightRecords.h"
#include "protocols/nmea/ReadField.h"

// The result decides whether the base counts the unit as connected. Faulty sentences give false,
// so a unit that sends nothing else is taken as disconnected once the timeout is over.
bool LevilSensor::take(char character) {
  // The values of a sentence: angles in tenths of degrees, the turn in tenths of degrees per second, and the
  // load in thousandths of g.
  enum Value { ROLL, PITCH, YAW, LOAD_ANGLE, TURN, LOAD, STATUS, UNUSED, VALUE_COUNT };
  if (!parser.parse(character) || parser.getName() != "$RPYL") return false;
  // A status that can't be read is an empty optional, which differs from 0 and so counts as a
  // fault too.
  if (parser.getValueCount() != VALUE_COUNT || readField(parser.getValue(STATUS)) != 0) {
    faultLog.write("An $RPYL sentence is broken or tells of a fault.\n");
    return false;
  }
  std::array<std::optional<double>, STATUS> told;
  for (int value = 0; value < STATUS; ++value) told[value] = readField(parser.getValue(value));
  // The 0 for a missing value never reaches a record, as offer() is told whether the values were
  // there.
  const auto degrees = [&](Value value) { return told[value].value_or(0) / 10; };
  const auto offer = [this](bool isTold, const auto& record) {
    records.writeIf(isTold, record, getEndOfLife(), UNRELIABLE);
  };
  // A load of 1000 at an angle of 0 is one g, written wholly as a negative second component.
  const double load = told[LOAD].value_or(0) / 1000 * units::gravity,
               loadAngle = degrees(LOAD_ANGLE) / degreesPerRadian;
  offer(told[YAW] && told[PITCH] && told[ROLL],
        Attitude_Data(createAttitude(degrees(YAW), degrees(PITCH), degrees(ROLL))));
  offer(told[YAW].has_value(), Heading_Data(degrees(YAW), 0));
  offer(told[LOAD] && told[LOAD_ANGLE],
        Acceleration_Data(load * std::sin(loadAngle), -load * std::cos(loadAngle), 0));
  offer(told[TURN].has_value(), TurnRate_Data(degrees(TURN), 0));
  return true;
}

std::string LevilSensor::getSensorDetails() const {
  return isConnected() ? "Warning: Sensor data integrity can not be determined."
                       : "Error: Device not connected.";
}
