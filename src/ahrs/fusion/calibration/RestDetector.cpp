#include "ahrs/fusion/calibration/RestDetector.h"

// The list starts with a wild change: rest is only believed once that has faded.
static SampleList<Vector3> createListWithSlope() {
  constexpr double spacing = 0.001, width = 1;
  const Vector3 wild(9999, 9999, 9999);
  return {wild,    0,
          nullptr, std::make_unique<SampleList<Vector3>>(wild, 0, nullptr, nullptr, spacing, width),
          spacing, width};
}

RestDetector::RestDetector(double accThreshold, double gyroThreshold)
    : accThreshold(accThreshold),
      gyroThreshold(gyroThreshold),
      accelerations(createListWithSlope()),
      rates(createListWithSlope()) {}

RestDetector::Result RestDetector::detectRest(const Vector3& acceleration, const Vector3& rate, bool canRest,
                                              double now) {
  constexpr double secondsPerAverage = 10;
  accelerations.addSample(acceleration, now);
  rates.addSample(rate, now);
  if (!canRest || !isStill()) {
    average.reset();
    return NOT_AT_REST;
  }
  const bool isComplete = average && now - average->start >= secondsPerAverage && average->count > 0;
  if (isComplete)
    found = SensorBias::ofRest(average->rates / average->count,
                               average->accelerations.getLength() / average->count);
  if (isComplete || !average) resetAverages(now);
  average->accelerations += acceleration;
  average->rates += rate;
  ++average->count;
  return isComplete ? NEW_AVERAGE : AVERAGING;
}

bool RestDetector::isStill() const {
  return accelerations.getDerivative()->getBlurredValue().getLength() < accThreshold &&
         rates.getDerivative()->getBlurredValue().getLength() * degreesPerRadian < gyroThreshold;
}
