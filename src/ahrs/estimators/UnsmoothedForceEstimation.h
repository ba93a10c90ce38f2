/*
 * Keeps the newest lift, track and acceleration, and joins them with alignWithPath each time an
 * attitude is asked for. There is none until a lift has come. Without an acceleration the resting
 * one stands in, but the flag beside the attitude is then false.
 */
#pragma once

#include "ahrs/estimators/IRotationEstimation.h"

// Aligns the felt force with the one that the fixes ask for, taking both as they come.
class UnsmoothedForceEstimation : public IRotationEstimation {
 public:
  void setAverageLift(const Vector3& value, TimeSpan span) override {
    // A span without length leaves the former lift in force.
    if (span.getLength() > 0) lift = value;
  }
  void setAverageGroundtrack(double value, TimeSpan) override { track = value; }
  // The track may stay, as it isn't used without a lift.
  void forgetFixes() override { lift.reset(); }
  void setSmoothedAcceleration(const Vector3& value, double) override { acceleration = value; }

  void setWarningLevels(AttitudeWarnings& levels, ISensor::WarningLevel gnss) override {
    levels = AttitudeWarnings::followGNSS(gnss, acceleration.has_value());
  }
  std::optional<Reference> calculateRotationMatrix() override {
    if (!lift) return {};
    const auto attitude = alignWithPath(acceleration.value_or(restingAcceleration), *lift, track);
    if (!attitude) return {};
    return Reference{*attitude, acceleration && isWeightFelt(*acceleration) && !isFixRejected};
  }
  Vector3 getAxisReliability() const override { return getReliabilityOfFix(); }
  bool usableForGyroCalibration() const override { return true; }
  bool dependsOnFixes() const override { return true; }

 private:
  std::optional<Vector3> acceleration, lift;
  double track = 0;
};
