/*
 * Divides the work left by a smoothed speed. update picks the usable samples, updateRate blends
 * their speed into the average, and the result then stands still until the next usable sample.
 */
#include "core/time/RemainingTimeCalculator.h"

#include <cmath>
#include <numbers>

RemainingTimeCalculator::RemainingTimeCalculator(double startProgress, double startTime,
                                                 double minimumInterval)
    : lastProgress(startProgress), lastTime(startTime), minimumInterval(minimumInterval) {}

void RemainingTimeCalculator::update(double progress, double time) {
  constexpr double smallestProgress = 0.0001, smallestRate = 0.000001;
  const double duration = time - lastTime, advance = progress - lastProgress;
  if (duration <= minimumInterval || advance <= smallestProgress) return;

  // The speed is the mean over the interval, so it's dated to the middle: 12 s for samples at 10 s
  // and 14 s.
  updateRate(advance / duration, (lastTime + time) / 2);
  lastProgress = progress;
  lastTime = time;
  if (rate > smallestRate) remainingTime = (1 - progress) / rate;
}

void RemainingTimeCalculator::updateRate(double sampleRate, double sampleTime) {
  constexpr double decayPerSecond = std::numbers::ln10 / 10;  // after 10 s a sample weighs a tenth
  const double age = sampleTime - rateTime;
  if (hasRate && age <= minimumInterval / 2) return;

  // The first sample counts fully. Later, a rate that is 5 s old weighs exp(-1.15) = 0.32 and the
  // new sample 0.68.
  const double oldWeight = hasRate ? std::exp(-decayPerSecond * age) : 0;
  rate = (1 - oldWeight) * sampleRate + oldWeight * rate;
  rateTime = sampleTime;
  hasRate = true;
}

bool RemainingTimeCalculator::hasRemainingTime() const { return remainingTime > 0.1; }
