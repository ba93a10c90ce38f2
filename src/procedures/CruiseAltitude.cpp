#include "procedures/CruiseAltitude.h"

#include <algorithm>
#include <cmath>

#include "procedures/geometry/Measures.h"

std::optional<double> CruiseAltitude::follow(double planned, double aircraft, bool isTaxiing, double now) {
  constexpr double near = 500 * metresPerFoot, nearShare = 0.1;
  constexpr double takeOffStep = 25 * metresPerFoot, leastCorrection = 100 * metresPerFoot;
  constexpr double rise = 20 * metresPerFoot, secondsWithoutRise = 10;  // receivers count in steps of 25 ft
  if (isTaxiing) ground = aircraft;
  if (ground && std::abs(aircraft - *ground) > near) ground.reset();

  const double above = aircraft - planned;
  const bool isFar = std::abs(above) > std::max(near, nearShare * planned);
  // Right after the take-off it rises with the aircraft. It would lead back to the ground.
  const bool isLeft = isFar || (ground && above > takeOffStep);
  if (isLeft || aircraft > lastRise + rise) lastRise = aircraft, timeOfRise = now;
  const bool hasLevelledOff = now - timeOfRise > secondsWithoutRise && above > leastCorrection;
  if (!isLeft && !(hasMoved && hasLevelledOff)) return std::nullopt;
  hasMoved = isLeft;
  return aircraft;
}
