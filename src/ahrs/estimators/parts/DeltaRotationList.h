#pragma once

#include <deque>

#include "core/math/Matrix3x3.h"

// By how much the gyro has turned between two times, in seconds. A later one multiplies on the right.
struct DeltaRotation {
  Matrix3x3 rotation;
  double startTime = 0, endTime = 0;
};

// The gyro's increments of the last seconds.
class DeltaRotationList {
 public:
  explicit DeltaRotationList(double window) : window(window) {}

  // One that covers no time isn't kept: most passes see no new sample.
  void addSample(const DeltaRotation& increment);
  // Whether the gyro has ever been heard of.
  bool hasReceived() const { return isReceived; }
  // No rotation at time 0 while there is none.
  DeltaRotation getLast() const { return increments.empty() ? DeltaRotation() : increments.back(); }

  // The rotation of all increments that lie within the span.
  Matrix3x3 integrate(double from, double to) const;
  // The same; then forgets those that ended before `dropBefore`.
  Matrix3x3 integrate(double from, double to, double dropBefore);
  // The attitude of that time, turned on by all that the gyro has seen since.
  Matrix3x3 carryForward(const Matrix3x3& attitude, double time) const;

 private:
  void dropEndedBefore(double time);

  double window;
  std::deque<DeltaRotation> increments;  // oldest first
  bool isReceived = false;
};
