#pragma once

#include <deque>

#include "ahrs/fusion/sources/IMotionSensors.h"
#include "ahrs/fusion/worker/FusionWorker.h"

// The internal fusion without its thread, on a clock that moves only with the samples that it is given.
class FusionRig {
 public:
  explicit FusionRig(const FusionSettings& settings = {}, const SensorCalibration& calibration = {},
                     std::unique_ptr<IRawSource> external = nullptr);

  // Lets the time pass, and runs the fusion once with that sample.
  FusionResults& feed(const Raw_Data& sample, double seconds = 0.01);
  // Lets the time pass without samples.
  FusionResults& wait(double seconds);

  std::deque<Raw_Data> samples;
  double now = 100;
  FusionWorker worker;
  FusionResults data;  // the result of the last run
};
