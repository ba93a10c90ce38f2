#pragma once

#include <cstdint>

#include "ahrs/fusion/calibration/SensorBias.h"

// All uncalibrated readings so far, added up: two of these give the means of the time between them.
class ReadingSums {
 public:
  // A rate counts for the seconds that its sample covers.
  void addRate(const Vector3& rate, double covered) { rates += rate, seconds += covered, ++rateCount; }
  void addAcceleration(const Vector3& acceleration) {
    accelerations += acceleration;
    lengths += acceleration.getLength();
    ++accelerationCount;
  }

  double getSecondsSince(const ReadingSums& earlier) const { return seconds - earlier.seconds; }

  // Nothing without a reading in that time.
  std::optional<Vector3> getMeanRateSince(const ReadingSums& earlier) const {
    if (rateCount <= earlier.rateCount) return {};
    return (rates - earlier.rates) / double(rateCount - earlier.rateCount);
  }
  std::optional<Vector3> getMeanAccelerationSince(const ReadingSums& earlier) const {
    if (accelerationCount <= earlier.accelerationCount) return {};
    return (accelerations - earlier.accelerations) / double(accelerationCount - earlier.accelerationCount);
  }
  // The bias of a device that has rested since then. Nothing unless both sensors gave readings.
  std::optional<SensorBias> getBiasSince(const ReadingSums& earlier) const {
    const std::optional<Vector3> rate = getMeanRateSince(earlier);
    if (!rate || accelerationCount <= earlier.accelerationCount) return {};
    return SensorBias::ofRest(
        *rate, (lengths - earlier.lengths) / double(accelerationCount - earlier.accelerationCount));
  }

 private:
  Vector3 rates, accelerations;
  double seconds = 0, lengths = 0;
  std::uint64_t rateCount = 0, accelerationCount = 0;
};
