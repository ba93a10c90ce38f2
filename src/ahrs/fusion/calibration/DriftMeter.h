#pragma once

#include "ahrs/estimators/parts/AttitudeMath.h"

// The mean rate at which the gyro's attitude has had to be corrected: what the gyro reads too little.
class DriftMeter {
 public:
  explicit DriftMeter(double now) : start(now) {}

  // A correction as a rotation vector, `step` seconds after the one before.
  void add(const Vector3& correction, double now, double step) {
    if (now <= start) return;
    sum += correction;
    const Vector3 newRate = sum / (now - start);
    if (rate) change = (newRate - *rate) / step;
    rate = newRate;
  }

  // Leaves out the `step` seconds since the last correction.
  void skip(double step) { start += step; }

  double getDuration(double now) const { return now - start; }
  // Nothing while it changes by more than so many radians per second² about any axis.
  std::optional<Vector3> getSteadyRate(double largestChange) const {
    return change && change->equals({}, largestChange) ? rate : std::nullopt;
  }

 private:
  double start;
  Vector3 sum;
  std::optional<Vector3> rate, change;
};
