#pragma once

#include "ahrs/estimators/IRotationEstimation.h"
#include "ahrs/estimators/parts/TurnWindow.h"

// An estimator that works out the aircraft's own acceleration from its speed and from the rotation that the
// gyro has measured.
class TurnWindowEstimation : public IRotationEstimation {
 public:
  void setAcceleration(const Vector3& value, double time) override { window.addAcceleration(value, time); }
  void setSmoothedMagneticField(const Vector3& value, double) override { field = value; }
  void setDeltaRotation(const DeltaRotation& increment) override { window.addIncrement(increment); }
  bool usableForGyroCalibration() const override { return true; }

 protected:
  TurnWindow window;
  std::optional<Vector3> field;
};
