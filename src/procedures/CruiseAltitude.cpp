#include "procedures/CruiseAltitude.h"

#include "procedures/geometry/Measures.h"

std::optional<double> CruiseAltitude::follow(double planned, double aircraft) {
  // In level flight it takes more than a gust to raise the altitude. Otherwise an autopilot would climb to
  // the top of each gust, and higher with every one.
  constexpr double climbStep = 25 * metresPerFoot, highestGust = 100 * metresPerFoot;
  constexpr double longestSink = 300 * metresPerFoot;
  const double above = aircraft - planned;
  if (above < -climbStep) isClimbing = false;
  const bool hasClimbed = above > (isClimbing ? climbStep : highestGust);
  if (hasClimbed) isClimbing = true;
  return hasClimbed || above < -longestSink ? std::optional(aircraft) : std::nullopt;
}
