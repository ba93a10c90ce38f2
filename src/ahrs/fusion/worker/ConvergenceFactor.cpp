/*
 * Turns the jerk of each pass into the strength of the references' pull. The pull falls linearly
 * between two thresholds, is held at its recent lowest and gets a floor once its running mean is
 * too small; a suspension skips all of this and gives 1.
 */
#include "ahrs/fusion/worker/ConvergenceFactor.h"

#include <algorithm>

static constexpr double calmJerk = 0.3424, roughJerk = 1.0268;         // m/s³: the whole pull, and none
static constexpr double suspensionTime = 5, aftermath = 2;             // seconds
static constexpr double meanKeptPerSecond = 0.97474, leastMean = 0.5;  // a tenth is left after 90 s

double ConvergenceFactor::update(const Vector3& jerk, bool isManoeuvring, double now) {
  double factor = 1;
  if (!suspension || now - *suspension > suspensionTime) {
    if (isManoeuvring) lastManoeuvre = now;
    if (!lastManoeuvre || now - *lastManoeuvre >= aftermath)
      factor = std::clamp((roughJerk - std::hypot(jerk.X, jerk.Z)) / (roughJerk - calmJerk), 0.0, 1.0);
    factor = holdLowest(factor, now);
    // In lasting turbulence the gyro would drift away.
    if (mean < leastMean) factor = std::clamp(factor * 1.1, leastMean, 1.0);
  }
  mean = std::lerp(factor, mean, std::pow(meanKeptPerSecond, now - meanTime));
  meanTime = now;
  return factor;
}

double ConvergenceFactor::holdLowest(double factor, double now) {
  // A higher factor gets through only once the lowest is over two seconds old.
  if (factor < lowest || now - lowestTime > aftermath) lowest = factor, lowestTime = now;
  return lowest;
}
