#pragma once

#include "ahrs/fusion/gnss/WorkerGPSStage.h"
#include "ahrs/fusion/sources/RawSources.h"
#include "ahrs/fusion/worker/AttitudeKeeper.h"
#include "ahrs/fusion/worker/FusionResults.h"
#include "ahrs/fusion/worker/RotationEstimators.h"
#include "ahrs/fusion/worker/SmoothedMotion.h"

// Turns raw readings into flight data. It knows no thread and no clock: all times are given, in seconds.
class FusionWorker {
 public:
  FusionWorker(const FusionSettings& settings, const RotationEstimationFactories& factories,
               RawSources sources, const SensorCalibration& calibration, double now);

  // To be called every few milliseconds.
  FusionResults runPass(double now);

  void setFallbackSpeed(double knots) { estimators.setFallbackSpeed(knots); }
  AttitudeKeeper& getKeeper() { return keeper; }

 private:
  void publishFix(FusionResults& data) const;
  void publishReadings(FusionResults& data, const RawReadings& readings) const;
  void publishAttitude(FusionResults& data, const std::optional<Matrix3x3>& attitude,
                       const Estimate& estimate) const;
  void publishTrackAsAttitude(FusionResults& data) const;
  void publishTurnRate(FusionResults& data, bool usesGyro) const;

  const FusionSettings settings;
  RawSources sources;
  WorkerGPSStage gnss;
  SmoothedMotion smoothed;
  ReferenceState situation;
  RotationEstimators estimators;
  AttitudeKeeper keeper;
};
