#include "procedures/CruiseAltitude.h"

#include <algorithm>
#include <cmath>

#include "procedures/geometry/Measures.h"

static constexpr double near = 500 * metresPerFoot;

void CruiseAltitude::watchGround(double aircraft, bool isOnGround) {
  if (isOnGround) ground = aircraft;
  if (ground && std::abs(aircraft - *ground) > near) ground.reset();
}

double CruiseAltitude::follow(std::optional<double> planned, double aircraft, bool isSteering, double now) {
  constexpr double leastMove = 20 * metresPerFoot;  // receivers count in steps of 25 ft
  constexpr double leastCorrection = 100 * metresPerFoot;
  const bool mayBeLed = planned && isSteering;
  const double secondsToLevelOff = mayBeLed ? 10 : 30;  // an autopilot leads back for as long
  // A new leg begins where the aircraft is, which may be in the middle of a climb.
  if (planned && *planned != altitude) {
    if (now - timeOfMove <= secondsToLevelOff) expectLevelOff(*planned, mayBeLed);
    altitude = *planned;
    lastMove = *planned;
  }

  const double above = aircraft - altitude;
  if (above > 0 ? aircraft > lastMove + leastMove : aircraft < lastMove - leastMove) {
    lastMove = aircraft;
    timeOfMove = now;
  }
  const bool hasLevelledOff = now - timeOfMove > secondsToLevelOff;
  bool& mayFollow = above > 0 ? mayRise : maySink;
  if (isLeft(above, mayRise && !hasLevelledOff && !mayBeLed)) {
    expectLevelOff(aircraft, mayBeLed);
    timeOfMove = now;
  } else if (mayFollow && hasLevelledOff && (std::abs(above) > leastCorrection || !mayBeLed)) {
    mayFollow = false;
    if (!mayBeLed) mayRise = maySink = false;
  } else {
    return altitude;
  }
  altitude = aircraft;
  lastMove = aircraft;
  return altitude;
}

// Right after the take-off it rises with the aircraft, because it would lead back to the ground. So it does
// in a longer climb, unless an autopilot may be climbing after it.
bool CruiseAltitude::isLeft(double above, bool isClimbing) const {
  constexpr double nearShare = 0.1, climbStep = 25 * metresPerFoot;
  const bool isFar = std::abs(above) > std::max(near, nearShare * altitude);
  return isFar || ((ground || isClimbing) && above > climbStep);
}

// After a climb an autopilot with another altimeter may settle lower, and mustn't be led down from there.
// After a descent the aircraft may climb again, from a runway.
void CruiseAltitude::expectLevelOff(double newAltitude, bool mayBeLed) {
  mayRise = true;
  maySink = newAltitude < altitude || !mayBeLed;
}
