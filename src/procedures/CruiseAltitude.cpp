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
  constexpr double secondsByHand = 30;              // an autopilot, too, needs so long to settle on a new leg
  const double secondsToLevelOff = isSteering ? 10 : secondsByHand;  // an autopilot leads back for as long
  const bool isMoving = now - timeOfMove <= secondsToLevelOff;
  if (!planned && (isSteering || !altitude)) {  // an autopilot may be climbing along such a leg
    planned = aircraft;
    phase = BEGUN;
  }
  if (planned && planned != altitude) beginLeg(*planned, isMoving, isSteering, now);

  const double above = aircraft - *altitude;
  const bool hasLeft = isLeft(above, isMoving && phase >= CLIMBED && !isSteering);
  const bool goesAway = above > 0 ? aircraft > lastMove + leastMove : aircraft < lastMove - leastMove;
  if (hasLeft || goesAway) {
    lastMove = aircraft;
    timeOfMove = now;
  }

  const double secondsLevel = now - timeOfMove;
  if (hasLeft) {
    altitude = aircraft;
    phase = above > 0 ? CLIMBED : SUNK;
  } else if (secondsLevel > secondsToLevelOff && isCorrectionDue(above, isSteering)) {
    altitude = aircraft;
    // After a descent the aircraft may be on a runway, and climb again.
    phase = isSteering && above < 0 ? CLIMBED : LEVEL;
  } else if (phase == BEGUN && secondsLevel > secondsByHand) {
    phase = LEVEL;
  }
  return *altitude;
}

// A leg begins where the aircraft is, which may be in the middle of a climb. But if the leg before had only
// just begun, it may be an autopilot with another altimeter that climbs to that, and would be led on and on.
void CruiseAltitude::beginLeg(double planned, bool isMoving, bool isSteering, double now) {
  if (phase != BEGUN || !isSteering) phase = !isMoving ? BEGUN : planned > altitude ? CLIMBED : SUNK;
  altitude = planned;
  lastMove = planned;
  timeOfMove = now;
}

// Right after the take-off it rises with the aircraft, because it would lead back to the ground. So it does
// in a longer climb, unless an autopilot may be climbing after it.
bool CruiseAltitude::isLeft(double above, bool isClimbing) const {
  constexpr double nearShare = 0.1, climbStep = 25 * metresPerFoot;
  const bool isFar = std::abs(above) > std::max(near, nearShare * *altitude);
  return isFar || ((ground || isClimbing) && above > climbStep);
}

// After a climb an autopilot with another altimeter may settle lower, and mustn't be led down from there.
bool CruiseAltitude::isCorrectionDue(double above, bool isSteering) const {
  constexpr double leastCorrection = 100 * metresPerFoot;
  if (!isSteering) return phase >= CLIMBED;
  return std::abs(above) > leastCorrection && (phase == SUNK || (phase == CLIMBED && above > 0));
}
