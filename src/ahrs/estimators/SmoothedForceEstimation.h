#pragma once

#include "ahrs/estimators/IRotationEstimation.h"
#include "ahrs/estimators/parts/TimeSeries.h"
#include "core/math/SampleList.h"

// Aligns the felt force with the one that the fixes ask for, both smoothed alike over some fixes, and brings
// that attitude up to date with the gyro.
class SmoothedForceEstimation : public IRotationEstimation {
 public:
  void setSmoothedPeriods(double periods) override;
  void setAverageLift(const Vector3& lift, TimeSpan span) override;
  void setAverageGroundtrack(double value, TimeSpan) override { track = value; }
  void forgetFixes() override { fixTimes.clear(); }
  void setAcceleration(const Vector3& value, double time) override { accelerations.add(value, time); }
  void setDeltaRotation(const DeltaRotation& increment) override { increments.addSample(increment); }

  void setWarningLevels(AttitudeWarnings& levels, ISensor::WarningLevel gnss) override {
    levels = AttitudeWarnings::followGNSS(gnss, !accelerations.isEmpty());
  }
  std::optional<Reference> calculateRotationMatrix() override;
  Vector3 getAxisReliability() const override { return getReliabilityOfFix(); }
  bool usableForGyroCalibration() const override { return true; }
  bool dependsOnFixes() const override { return true; }

 private:
  static constexpr double spacing = 0.001;  // seconds

  double measurePeriod(double fixTime);

  TimeSeries<Vector3> accelerations{10};
  DeltaRotationList increments{10};
  // The first samples of these lists are too old to count.
  SampleList<Vector3> lifts{-restingAcceleration, -1, nullptr, nullptr, spacing, 1};
  SampleList<Vector3> feltForces{restingAcceleration, -1, nullptr, nullptr, spacing, 1};
  std::deque<double> fixTimes;
  double track = 0, smoothedPeriods = 3;
};
