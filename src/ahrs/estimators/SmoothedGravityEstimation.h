#pragma once

#include "ahrs/estimators/FixPairEstimation.h"
#include "core/math/SampleList.h"

// Subtracts the acceleration along the flight path from the felt force, smooths the gravity that is left, and
// brings the attitude that it tells up to date with the gyro.
class SmoothedGravityEstimation : public FixPairEstimation {
 public:
  void setGPSFilterRating(GPS_Filter::QualityRating newRating) override { rating = newRating; }
  void setDeltaRotation(const DeltaRotation& increment) override { increments.addSample(increment); }
  std::optional<Reference> calculateRotationMatrix() override;

 private:
  Matrix3x3 calcTurnOfPath() const;
  Vector3 calcGravity(TimeSpan span) const;
  bool isTrustworthy(TimeSpan span) const;

  GPS_Filter::QualityRating rating = GPS_Filter::GOOD;
  DeltaRotationList increments{10};
  SampleList<Vector3> gravityDirections{{}, 0, nullptr, nullptr, 0.05, 1.0 / 3};
};
