#pragma once

#include "ahrs/estimators/FixPairEstimation.h"

// Aligns the felt force with the one that the two newest fixes ask for: quick, for a receiver with little
// noise.
class PreciseFixEstimation : public FixPairEstimation {
 public:
  std::optional<Reference> calculateRotationMatrix() override {
    constexpr double shortestSpan = 0.01;  // seconds
    const std::optional<TimeSpan> span = fixes.getSpan();
    if (!span || span->getLength() <= shortestSpan) return {};
    const Vector3 change = fixes.getVelocity(VelocityPair::newer) - fixes.getVelocity(VelocityPair::older);
    Vector3 lift = change / span->getLength() - restingAcceleration;
    lift.Y = std::min(lift.Y, 2 * units::gravity);  // altitudes jump
    const std::optional<Vector3> felt = accelerations.calcMean(*span);
    if (lift.Y < 0 || !felt) return {};
    const auto attitude = alignWithPath(*felt, lift, fixes.getMiddleTrack());
    if (!attitude) return {};
    return Reference{*attitude, isWeightFelt(*felt) && !isFixRejected};
  }
};
