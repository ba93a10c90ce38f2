#pragma once

#include <optional>

#include "ahrs/estimators/parts/AttitudeMath.h"

// How far the references may pull, from 0 to 1. While the felt force swings about in the level plane, as in
// gusts or when the throttle moves, they are wrong and the gyro is the better guide.
class ConvergenceFactor {
 public:
  explicit ConvergenceFactor(double now) : meanTime(now) {}

  // Once a pass, with the smoothed change of the acceleration. `isManoeuvring`: banked or pitched in flight,
  // with good fixes.
  double update(const Vector3& jerk, bool isManoeuvring, double now);
  // After a new calibration the force changes though the aircraft doesn't: the pull stays whole for a while.
  void suspend(double now) { suspension = now; }

 private:
  double holdLowest(double factor, double now);

  std::optional<double> suspension, lastManoeuvre;
  double lowest = 1, lowestTime = 0;
  double mean = 1, meanTime;
};
