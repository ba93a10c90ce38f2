#include "protocols/vuzaza/VuzAzaParser.h"

#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"

bool VuzAzaParser::parse(const NMEAFields& fields, bool) {
  constexpr std::size_t fieldCount = 10;
  if (fields.size() < fieldCount || (fields[0] != "FBX" && fields[0] != "PFBX")) return false;
  const auto number = [&](int index) { return convertStringTo<double>(fields[index]); };
  const bool isRollFirst = fields[0] == "FBX";
  values = {.roll = number(isRollFirst ? 1 : 2),
            .pitch = number(isRollFirst ? 2 : 1),
            .headingDegrees = number(3) + number(4),
            .altitudeMetres = number(5) * units::metresPerFoot,
            .verticalSpeedMetresPerSecond = number(6) * units::metresPerSecondPerFootPerMinute,
            .seaLevelPressure = number(7),
            .airSpeedKnots = number(8),
            .accelerationG = number(9)};
  return newData = true;
}
