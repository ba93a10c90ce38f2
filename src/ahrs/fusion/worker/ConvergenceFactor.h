#pragma once

#include <optional>

#include "ahrs/estimators/parts/AttitudeMath.h"

// How far the references may pull the gyro's attitude, from 0 to 1. While the felt force swings about in the
// level plane, as in gusts or when the throttle moves, the references are wrong and the gyro is the better
// guide.
class ConvergenceFactor {
 public:
  explicit ConvergenceFactor(double now) : meanTime(now) {}

  // Once a pass, with the smoothed change of the acceleration. `isManoeuvring`: banked or pitched in flight,
  // with good fixes.
  double update(const Vector3& jerk, bool isManoeuvring, double now);
  // Called after a new calibration, which changes the felt force though the aircraft doesn't move: the
  // references pull with full force for a while.
  void suspend(double now) { suspension = now; }

 private:
  double holdLowest(double factor, double now);

  std::optional<double> suspension, lastManoeuvre;
  double lowest = 1, lowestTime = 0;
  double mean = 1, meanTime;
};
