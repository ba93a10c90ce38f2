/*
 * With each fix, stores the lift that it asks for and the mean force felt over the same span,
 * under one time and with one smoothing width. Both thus lag alike and can be aligned, and the
 * gyro makes up for the lag.
 */
#include "ahrs/estimators/SmoothedForceEstimation.h"

using Estimation = SmoothedForceEstimation;

void Estimation::setSmoothedPeriods(double periods) {
  constexpr double least = 0.1;
  smoothedPeriods = std::max(periods, least);
}

void Estimation::setAverageLift(const Vector3& lift, TimeSpan span) {
  if (!(span.getLength() > 0)) return;
  lifts.addSample(lift, span.getMiddle());
  // Without samples in the span the last force is repeated, so that both lists keep the same
  // times.
  feltForces.addSample(accelerations.calcMean(span).value_or(feltForces.getLastValue()), span.getMiddle());
  const double width = measurePeriod(span.getMiddle()) * smoothedPeriods;
  lifts.setSmoothing(width, spacing);
  feltForces.setSmoothing(width, spacing);
}

// The mean of the last three periods between fixes. Before the first fix, they are taken to be a second long.
double Estimation::measurePeriod(double fixTime) {
  if (fixTimes.empty()) fixTimes = {fixTime - 3, fixTime - 2, fixTime - 1};
  // A first fix at second 10 gives (10 - 7) / 3 = 1; the next at 10.25 gives 0.75.
  const double period = (fixTime - fixTimes.front()) / 3;
  fixTimes.pop_front();
  fixTimes.push_back(fixTime);
  return period;
}

std::optional<Reference> Estimation::calculateRotationMatrix() {
  // Also the case after forgetFixes, until the next lift arrives.
  if (fixTimes.empty()) return {};
  const Vector3 felt = feltForces.getBlurredValue();
  const auto attitude = alignWithPath(felt, directionOf(lifts.getBlurredValue()), track);
  if (!attitude) return {};
  return Reference{increments.carryForward(*attitude, lifts.getBlurredTime()),
                   isWeightFelt(felt) && !isFixRejected};
}
