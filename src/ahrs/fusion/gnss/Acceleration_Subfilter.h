/*
 * Checks the acceleration that a new fix implies after the trail of accepted ones. Until the trail
 * is full, fixes pass unchecked. A refused fix doesn't join the trail, so it can't distort the
 * next check.
 */
#pragma once

#include "ahrs/fusion/gnss/FixTrail.h"
#include "ahrs/fusion/gnss/IGPS_Subfilter.h"

// For a device without an accelerometer: holds the fixes' acceleration to fixed limits, in m/s². After one
// refusal it rates them bad for good.
class Acceleration_Subfilter : public IGPS_Subfilter {
 public:
  Acceleration_Subfilter(double limit, double verticalLimit) : limit(limit), verticalLimit(verticalLimit) {}

  bool accept(double now, const GPS_Data& fix) override {
    if (trail.isFull() && !isFlyable(now, fix)) {
      rating = GPS_Filter::BAD;
      return false;
    }
    trail.add(fix, now);
    return true;
  }
  void reset() override { trail = {}; }
  GPS_Filter::QualityRating getGPSQualityRating() const override { return rating; }

 private:
  bool isFlyable(double now, const GPS_Data& fix) {
    constexpr double cosOfReversal = -0.5;  // 120 degrees
    const auto acceleration = trail.calcAccelerationTo(fix, now);
    // An acceleration that can't be worked out counts as a refusal.
    if (!acceleration) return false;
    const Vector3 direction = directionOf(acceleration->value + restingAcceleration);
    // A swing of 130 degrees since the last check has a cosine of -0.64 and is refused; one of 110
    // degrees has -0.34 and passes this test.
    if (lastDirection && direction.dotProduct(*lastDirection) <= cosOfReversal) return false;
    lastDirection = direction;
    return acceleration->value.getLength() <= limit && std::abs(acceleration->value.Y) < verticalLimit;
  }

  double limit, verticalLimit;
  FixTrail trail;
  std::optional<Vector3> lastDirection;
  GPS_Filter::QualityRating rating = GPS_Filter::GOOD;
};
