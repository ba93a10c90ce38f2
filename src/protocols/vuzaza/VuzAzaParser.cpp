/*
 * Turns the fields of an "FBX" or "PFBX" sentence into one new set of values and marks it as new
 * data; a refused sentence leaves the earlier set as it was.
 */
#include "protocols/vuzaza/VuzAzaParser.h"

#include "core/units/UnitConverter.h"
#include "protocols/nmea/ReadField.h"

bool VuzAzaParser::parse(const NMEAFields& fields, bool) {
  constexpr std::size_t fieldCount = 10;
  // The size comes first: the indexes up to 9 below are used without a further check.
  if (fields.size() < fieldCount || (fields[0] != "FBX" && fields[0] != "PFBX")) return false;
  const auto number = [&](int index, double unit = 1) {
    const std::optional<double> value = readField(fields[index]);
    return value ? std::optional(*value * unit) : std::nullopt;
  };
  // The two sentences carry roll and pitch in opposite order.
  const bool isRollFirst = fields[0] == "FBX";
  const std::optional<double> heading = number(3), addedToHeading = number(4);
  values = {
      .roll = number(isRollFirst ? 1 : 2),
      .pitch = number(isRollFirst ? 2 : 1),
      .headingDegrees = heading && addedToHeading ? std::optional(*heading + *addedToHeading) : std::nullopt,
      .altitudeMetres = number(5, units::metresPerFoot),
      .verticalSpeedMetresPerSecond = number(6, units::metresPerSecondPerFootPerMinute),
      .seaLevelPressure = number(7),
      .airSpeedKnots = number(8),
      .accelerationG = number(9)};
  return newData = true;
}
