#pragma once

#include "ahrs/fusion/calibration/SensorBias.h"
#include "core/math/SampleList.h"

// Notices that the device lies still, by readings that don't change, and averages them meanwhile.
class RestDetector {
 public:
  enum Result { AVERAGING, NEW_AVERAGE, NOT_AT_REST };

  // The largest changes at which the device still counts as lying still, in m/s³ and in degrees/s².
  RestDetector(double accThreshold, double gyroThreshold);

  // `canRest` is false where something else tells that the device moves.
  Result detectRest(const Vector3& acceleration, const Vector3& rate, bool canRest, double now);
  // What must be added to the readings, by the last complete average.
  const SensorBias& getRestBias() const { return found; }
  void resetAverages(double now) { average = Average{now, {}, {}}; }

 private:
  struct Average {
    double start;
    Vector3 accelerations, rates;
    int count = 0;
  };

  bool isStill() const;

  double accThreshold, gyroThreshold;
  SampleList<Vector3> accelerations, rates;
  std::optional<Average> average;  // while it rests
  SensorBias found;
};
