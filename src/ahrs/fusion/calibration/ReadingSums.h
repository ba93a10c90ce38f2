#pragma once

#include <cstdint>

#include "ahrs/fusion/calibration/SensorBias.h"

// All uncalibrated readings so far, added up: two of these give the means of the time between them.
class ReadingSums {
 public:
  void addRate(const Vector3& rate) { rates += rate, ++rateCount; }
  void addAcceleration(const Vector3& acceleration) { lengths += acceleration.getLength(), ++lengthCount; }

  // Nothing without a reading in that time.
  std::optional<Vector3> getMeanRateSince(const ReadingSums& earlier) const {
    if (rateCount <= earlier.rateCount) return {};
    return (rates - earlier.rates) / double(rateCount - earlier.rateCount);
  }
  // The bias of a device that has rested since then. Nothing unless both sensors gave readings.
  std::optional<SensorBias> getBiasSince(const ReadingSums& earlier) const {
    const std::optional<Vector3> rate = getMeanRateSince(earlier);
    if (!rate || lengthCount <= earlier.lengthCount) return {};
    return SensorBias::ofRest(*rate, (lengths - earlier.lengths) / double(lengthCount - earlier.lengthCount));
  }

 private:
  Vector3 rates;
  double lengths = 0;
  std::uint64_t rateCount = 0, lengthCount = 0;
};
