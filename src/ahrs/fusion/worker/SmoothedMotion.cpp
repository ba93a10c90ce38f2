/*
 * Smooths the readings of the motion sensors, each sensor in a list of its own, and hands them to
 * an estimator both raw and smoothed. tell() relies on add() having filled the lists with the same
 * readings first. The smoothed accelerations feed a second list, whose slope is the jerk. Pressure
 * has no list, just one running value.
 */
#include "ahrs/fusion/worker/SmoothedMotion.h"

#include "ahrs/estimators/IRotationEstimation.h"
#include "ahrs/fusion/FusionSettings.h"
#include "ahrs/fusion/sources/RawSources.h"

using List = SampleList<Vector3>;

// The list's first sample is too old to count.
static List createList(double width, std::unique_ptr<List> slopes = nullptr) {
  constexpr double longAgo = -1e6, spacing = 0.001;
  return {{}, longAgo, nullptr, std::move(slopes), spacing, width};
}

static constexpr double jerkWidth = 0.667;

SmoothedMotion::SmoothedMotion(const FusionSettings& settings)
    : accelerations(createList(settings.accSmoothing)),
      smoothedAccelerations(createList(jerkWidth, std::make_unique<List>(createList(jerkWidth)))),
      fields(createList(settings.magSmoothing)),
      rates(createList(settings.rateSmoothing)) {}

void SmoothedMotion::add(const RawReadings& readings, double now) {
  if (readings.acc) {
    accelerations.addSample(*readings.acc, now);
    const Vector3 smoothed = getAcceleration();
    // Filed under the smoothed value's own time instead of now, so that the slope belongs to the
    // right moment.
    smoothedAccelerations.addSample(smoothed, accelerations.getBlurredTime());
  }
  if (readings.mag) fields.addSample(*readings.mag, now);
  if (readings.gyro) rates.addSample(*readings.gyro, now);
  addPressure(readings.pressure, now);
}

void SmoothedMotion::addPressure(std::optional<double> reading, double now) {
  constexpr double keptPerSecond = 0.2;
  // The old value keeps a share of 0.2 to the power of the seconds passed, so the smoothing
  // doesn't depend on how often readings come. From 1000, a reading of 1010 one second later gives
  // 1008. A missing reading empties the value, and the next one starts afresh.
  pressure = reading && pressure ? std::lerp(*reading, *pressure, std::pow(keptPerSecond, now - pressureTime))
                                 : reading;
  pressureTime = now;
}

void SmoothedMotion::tell(IRotationEstimation& estimator, const RawReadings& readings, double now) const {
  // A list knows the time of its smoothed value only once it has worked that out.
  const auto tellSmoothed = [&](auto setter, const List& list) {
    const Vector3 value = list.getBlurredValue();
    (estimator.*setter)(value, list.getBlurredTime());
  };
  estimator.setIterationTime(now);
  if (readings.acc) {
    estimator.setAcceleration(*readings.acc, now);
    tellSmoothed(&IRotationEstimation::setSmoothedAcceleration, accelerations);
  }
  if (readings.mag) {
    estimator.setMagneticField(*readings.mag, now);
    tellSmoothed(&IRotationEstimation::setSmoothedMagneticField, fields);
  }
  if (readings.gyro) {
    estimator.setRotationRate(*readings.gyro, now);
    tellSmoothed(&IRotationEstimation::setSmoothedRotationRate, rates);
  }
  if (readings.increment) estimator.setDeltaRotation(*readings.increment);
}
