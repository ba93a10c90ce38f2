/*
 * Gathers fixes and accelerometer samples for derived classes, which do the calculation. A fix
 * arrives in parts through three setters, and only the ground speed brings its time along.
 */
#pragma once

#include "ahrs/estimators/IRotationEstimation.h"
#include "ahrs/estimators/parts/TimeSeries.h"
#include "ahrs/estimators/parts/VelocityPair.h"

// An estimator that compares the change of velocity between the two newest fixes with what the accelerometer
// felt between them.
class FixPairEstimation : public IRotationEstimation {
 public:
  void setAverageVelocity(const Vector3& velocity, TimeSpan) override { fixes.addVerticalSpeed(velocity.Y); }
  void setAverageGroundtrack(double track, TimeSpan) override { fixes.addTrack(track); }
  void setAverageGroundspeed(double speed, TimeSpan span) override {
    fixes.addGroundSpeed(speed, span.getMiddle());
  }
  // Only the pair of fixes is dropped. The accelerations stay, as a gap between fixes doesn't
  // spoil them.
  void forgetFixes() override { fixes = {}; }
  void setAcceleration(const Vector3& value, double time) override { accelerations.add(value, time); }

  void setWarningLevels(AttitudeWarnings& levels, ISensor::WarningLevel gnss) override {
    isGnssGood = gnss == ISensor::GOOD;
    // One acceleration is enough for the attitude to take the level of the fixes; until then it is
    // unreliable.
    levels = AttitudeWarnings::followGNSS(gnss, !accelerations.isEmpty());
  }
  Vector3 getAxisReliability() const override { return getReliabilityOfFix(); }
  bool usableForGyroCalibration() const override { return true; }
  bool dependsOnFixes() const override { return true; }

 protected:
  VelocityPair fixes;
  TimeSeries<Vector3> accelerations{30};
  bool isGnssGood = false;
};
