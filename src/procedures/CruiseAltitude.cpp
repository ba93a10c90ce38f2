#include "procedures/CruiseAltitude.h"

#include <algorithm>
#include <cmath>

#include "procedures/geometry/Measures.h"

static constexpr double near = 500 * metresPerFoot;

void CruiseAltitude::watchGround(double aircraft, bool isOnGround) {
  if (isOnGround) ground = aircraft;
  if (ground && std::abs(aircraft - *ground) > near) ground.reset();
}

std::optional<double> CruiseAltitude::follow(double planned, double aircraft, bool isSteering, double now) {
  constexpr double nearShare = 0.1;
  constexpr double climbStep = 25 * metresPerFoot, leastCorrection = 100 * metresPerFoot;
  constexpr double rise = 20 * metresPerFoot;              // receivers count in steps of 25 ft
  const double secondsWithoutRise = isSteering ? 10 : 30;  // an autopilot leads down for as long
  const double above = aircraft - planned;
  const bool isFar = std::abs(above) > std::max(near, nearShare * planned);
  // Right after the take-off it rises with the aircraft, because it would lead back to the ground. So it does
  // in a longer climb, unless an autopilot may be climbing after it.
  const bool isRising = now - timeOfRise <= secondsWithoutRise;
  const bool comesAlong = ground || (hasMoved && isRising && !isSteering);
  const bool isLeft = isFar || (comesAlong && above > climbStep);
  if (isLeft || aircraft > lastRise + rise) lastRise = aircraft, timeOfRise = now;
  const bool hasLevelledOff =
      now - timeOfRise > secondsWithoutRise && (above > leastCorrection || !isSteering);
  if (!isLeft && !(hasMoved && hasLevelledOff)) return std::nullopt;
  hasMoved = isLeft;
  return aircraft;
}
