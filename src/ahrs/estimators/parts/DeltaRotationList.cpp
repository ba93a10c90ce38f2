/*
 * Queues the gyro's increments and multiplies those within a span, oldest first. They must be
 * added in order of time: the search and the dropping rely on rising end times, and nothing here
 * sorts them.
 */
#include "ahrs/estimators/parts/DeltaRotationList.h"

#include <algorithm>

// Seconds. An increment that reaches over an end of a span by no more than this counts as within the span.
static constexpr double slack = 0.001;

void DeltaRotationList::addSample(const DeltaRotation& increment) {
  isReceived = true;
  if (increment.endTime > increment.startTime) increments.push_back(increment);
  dropEndedBefore(increment.startTime - window - slack);
}

Matrix3x3 DeltaRotationList::integrate(double from, double to) const {
  Matrix3x3 product;
  auto increment = std::ranges::lower_bound(increments, from - slack, {}, &DeltaRotation::endTime);
  // An increment that straddles an end is left out whole, not divided: from 1.0, one that lasts
  // from 0.995 to 1.005 doesn't count.
  for (; increment != increments.end() && increment->endTime <= to + slack; ++increment)
    if (increment->startTime >= from - slack) product = product * increment->rotation;
  return product;
}

Matrix3x3 DeltaRotationList::integrate(double from, double to, double dropBefore) {
  // Multiplied before anything is dropped, so `dropBefore` may lie within the span.
  const Matrix3x3 product = integrate(from, to);
  dropEndedBefore(dropBefore);
  return product;
}

Matrix3x3 DeltaRotationList::carryForward(const Matrix3x3& attitude, double time) const {
  return attitude * integrate(time, getLast().endTime);
}

void DeltaRotationList::dropEndedBefore(double time) {
  while (!increments.empty() && increments.front().endTime < time) increments.pop_front();
}
