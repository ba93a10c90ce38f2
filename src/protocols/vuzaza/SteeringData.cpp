#include "protocols/vuzaza/SteeringData.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "core/math/Angles.h"
#include "protocols/nmea/NMEA_Parser.h"

namespace {

// Rounds the value and keeps it within the limits. "Not a number" becomes 0.
long toWhole(double value, long lowest, long highest) {
  return std::isnan(value) ? 0 : std::lround(std::clamp(value, double(lowest), double(highest)));
}

// Writes a number that is given in steps of its last decimal, filled up with zeros in front.
std::string formatSteps(long steps, std::size_t wholeDigits, std::size_t decimals) {
  std::string text = std::to_string(steps);
  text.insert(0, wholeDigits + decimals - std::min(text.size(), wholeDigits + decimals), '0');
  return decimals > 0 ? text.insert(text.size() - decimals, ".") : text;
}

std::string formatTenths(double value) { return formatSteps(toWhole(value * 10, 0, 9999), 3, 1); }

std::string formatAngle(double degrees, std::size_t degreeDigits, char positive, char negative) {
  constexpr long stepsPerDegree = 60 * 10000;  // minutes have four decimals
  const long steps = toWhole(std::abs(degrees) * stepsPerDegree, 0, 180 * stepsPerDegree);
  return formatSteps(steps / stepsPerDegree, degreeDigits, 0) + formatSteps(steps % stepsPerDegree, 2, 4) +
         ',' + (degrees >= 0 ? positive : negative);
}

std::string formatId(const std::string& id) {
  const auto isForbidden = [](unsigned char c) {
    return c < ' ' || c > '~' || c == ',' || c == '$' || c == '*';
  };
  std::string text = id.substr(0, SteeringData::longestId);
  std::ranges::replace_if(text, isForbidden, '-');
  return text;
}

}  // namespace

std::string SteeringData::createGPRMB() const {
  const std::string fields[] = {active ? "A" : "V",
                                formatSteps(toWhole(crossTrackNM * 100, 0, 999), 1, 2),
                                steerRight ? "R" : "L",
                                "---",  // the place where the leg begins
                                formatId(destinationId),
                                formatAngle(destination.latitude, 2, 'N', 'S'),
                                formatAngle(Angle180(destination.longitude), 3, 'E', 'W'),
                                formatTenths(rangeNM),
                                formatTenths(Angle0to360(std::round(bearingDegrees * 10) / 10)),
                                formatTenths(closingSpeedKnots),
                                "V"};  // never "arrived": the flight plan goes on to the next leg by itself
  std::string sentence = "$GPRMB";
  for (const std::string& field : fields) sentence += ',' + field;
  char end[8];
  std::snprintf(end, sizeof end, "*%02x\n", calculateNMEAChecksum(sentence) & 0xFF);
  return sentence + end;
}

std::string SteeringData::createALT() const {
  return "$ALT," + std::to_string(toWhole(targetAltitudeFeet, INT32_MIN, INT32_MAX)) + ',' +
         std::to_string(toWhole(altitudeDeviationFeet, INT32_MIN, INT32_MAX)) + '\n';
}
