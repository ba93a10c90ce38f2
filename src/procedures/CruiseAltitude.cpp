#include "procedures/CruiseAltitude.h"

#include <algorithm>
#include <cmath>

#include "procedures/geometry/Measures.h"

static constexpr double near = 500 * metresPerFoot;
static constexpr double leastClimb = 25 * metresPerFoot;  // off the average: a steady 100 ft a minute
static constexpr double secondsToBeLevel = 10;

void CruiseAltitude::watchGround(double aircraft, bool isOnGround) {
  if (isOnGround) ground = aircraft;
  if (ground && std::abs(aircraft - *ground) > near) ground.reset();
}

void CruiseAltitude::watchClimb(double aircraft, double now) {
  constexpr double averagingTime = 15;
  const double seconds = now - timeOfAverage;
  average = aircraft + (average - aircraft) * std::exp(-seconds / averagingTime);
  aboveAverage = aircraft - average;
  // While the sensors are silent it may climb, too.
  if (seconds > secondsToBeLevel || std::abs(aboveAverage) > leastClimb) timeOfClimb = now;
  timeOfAverage = now;
}

bool CruiseAltitude::isLevel() const { return timeOfAverage - timeOfClimb > secondsToBeLevel; }

double CruiseAltitude::follow(std::optional<double> planned, double aircraft, bool isSteering, double now) {
  constexpr double step = 25 * metresPerFoot;  // receivers count in such steps
  constexpr double leastCorrection = 100 * metresPerFoot;
  watchClimb(aircraft, now);
  if (!planned) {
    altitude.reset();
    hasLevelledOff = !isSteering;  // an autopilot may be climbing along such a leg
    return aircraft;
  }
  hasLevelledOff |= isLevel();
  if (planned != altitude) beginLeg(*planned, isSteering);

  const double above = aircraft - *altitude;
  // Right after the take-off it rises with the aircraft, because it would lead back to the ground.
  if (isFarFrom(aircraft) || (ground && above > step)) {
    comesAlong = above > 0 ? UP : UP_OR_DOWN;
    altitude = aircraft;
  } else if (!isSteering) {
    if (comesAlong != NOWHERE && std::abs(above) > step) altitude = aircraft;
    if (isLevel()) comesAlong = NOWHERE;
  } else if (std::abs(aboveAverage) < leastClimb && std::abs(above) > leastCorrection &&
             (comesAlong == UP_OR_DOWN || (comesAlong == UP && above > 0))) {
    comesAlong = above > 0 ? NOWHERE : UP;  // after a descent it may be on a runway, and climb again
    altitude = aircraft;
  }
  return *altitude;
}

// A leg begins where the aircraft is, which may be in the middle of a climb. But if the leg before had only
// just begun, it may be an autopilot with another altimeter that climbs to that, and would be led on and on.
void CruiseAltitude::beginLeg(double planned, bool isSteering) {
  if (!isSteering)
    comesAlong = isLevel() ? NOWHERE : UP_OR_DOWN;
  else if (std::abs(aboveAverage) < 2 * leastClimb)  // currents lift it by less
    comesAlong = NOWHERE;
  else if (hasLevelledOff)
    comesAlong = aboveAverage > 0 ? UP : UP_OR_DOWN;
  altitude = planned;
  hasLevelledOff = false;
  timeOfClimb = timeOfAverage;
}

bool CruiseAltitude::isFarFrom(double aircraft) const {
  constexpr double nearShare = 0.1;
  return std::abs(aircraft - *altitude) > std::max(near, nearShare * *altitude);
}
