#pragma once

#include "ahrs/estimators/TurnWindowEstimation.h"
#include "ahrs/estimators/parts/TrackRate.h"

// The attitude, had the aircraft flown the last two seconds at the fallback speed. It can be asked for many
// speeds in one pass.
class FixedVelocityDeltaRotationEstimation : public TurnWindowEstimation {
 public:
  void setFallbackSpeed(double newSpeed) override { speed = newSpeed; }
  // A track of -1 says that there is none.
  void setAverageGroundtrack(double track, TimeSpan span) override;
  void setAverageGroundspeed(double groundSpeed, TimeSpan span) override;
  void forgetFixes() override { trackRate = {}; }

  void setWarningLevels(AttitudeWarnings& levels, ISensor::WarningLevel gnss) override;
  void prepareCalculations() override;
  std::optional<Reference> calculateRotationMatrix() override;
  Vector3 getAxisReliability() const override { return {1, turnToTrack ? 0.5 : 0.1, 1}; }

 private:
  std::optional<double> predictTrack() const;

  double speed = 120 * units::metresPerSecondPerKnot;
  TrackRate trackRate;
  std::optional<double> lastTimeMoving;
  std::optional<Matrix3x3> turnToTrack;  // nothing while the magnetometer gives the heading
};
