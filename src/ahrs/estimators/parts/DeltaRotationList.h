#pragma once

#include <deque>

#include "core/math/Matrix3x3.h"

// The rotation that the gyro has measured between two times, in seconds. To join two of them, the later one
// is multiplied on the right.
struct DeltaRotation {
  Matrix3x3 rotation;
  double startTime = 0, endTime = 0;
};

// The gyro's increments of the last seconds.
class DeltaRotationList {
 public:
  explicit DeltaRotationList(double window) : window(window) {}

  // An increment that covers no time isn't kept: most passes see no new sample.
  void addSample(const DeltaRotation& increment);
  // Whether any increment has ever been added, also one that wasn't kept.
  bool hasReceived() const { return isReceived; }
  // The newest increment. While there is none: no rotation, at time 0.
  DeltaRotation getLast() const { return increments.empty() ? DeltaRotation() : increments.back(); }

  // The rotation of all increments that lie within the span.
  Matrix3x3 integrate(double from, double to) const;
  // The same; then forgets the increments that ended before `dropBefore`.
  Matrix3x3 integrate(double from, double to, double dropBefore);
  // The attitude of that time, turned on by all that the gyro has seen since.
  Matrix3x3 carryForward(const Matrix3x3& attitude, double time) const;

 private:
  void dropEndedBefore(double time);

  double window;
  std::deque<DeltaRotation> increments;  // oldest first
  bool isReceived = false;
};
