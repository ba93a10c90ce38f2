#pragma once

#include "ahrs/estimators/parts/AttitudeMath.h"
#include "core/math/SampleList.h"

class IRotationEstimation;
struct FusionSettings;
struct RawReadings;

// The readings without their noise and the engine's vibration.
class SmoothedMotion {
 public:
  explicit SmoothedMotion(const FusionSettings& settings);

  void add(const RawReadings& readings, double now);
  // Gives the estimator the readings that there are, raw and smoothed.
  void tell(IRotationEstimation& estimator, const RawReadings& readings, double now) const;

  // Each value means something only while its sensor gives readings.
  Vector3 getAcceleration() const { return accelerations.getBlurredValue(); }
  Vector3 getJerk() const { return smoothedAccelerations.getDerivative()->getBlurredValue(); }
  Vector3 getRate() const { return rates.getBlurredValue(); }
  std::optional<double> getPressure() const { return pressure; }

 private:
  void addPressure(std::optional<double> reading, double now);

  SampleList<Vector3> accelerations, smoothedAccelerations, fields, rates;
  std::optional<double> pressure;
  double pressureTime = 0;
};
