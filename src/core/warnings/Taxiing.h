#pragma once

#include <optional>

// What tells a taxiing aircraft from a flying one.
struct OwnMovement {
  std::optional<double> groundSpeedKnots = {}, airSpeedKnots = {}, metresAboveGround = {};
};

// While the aircraft taxies, the pilot isn't warned of the ground. In a headwind it may fly as slowly over
// the ground, and then its airspeed or its height tells it. At an unknown ground speed it may be flying.
inline bool isTaxiing(const OwnMovement& own) {
  constexpr double fastestTaxiing = 15, slowestFlying = 30, lowestFlying = 100;
  const bool isSlow = own.groundSpeedKnots && *own.groundSpeedKnots <= fastestTaxiing;
  return isSlow && !(own.airSpeedKnots >= slowestFlying) && !(own.metresAboveGround >= lowestFlying);
}
