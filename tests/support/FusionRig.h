#pragma once

#include <deque>

#include "ahrs/fusion/sources/IMotionSensors.h"
#include "ahrs/fusion/worker/FusionWorker.h"

// The internal fusion without its thread, on a clock that moves only with the samples that it is given.
class FusionRig {
 public:
  explicit FusionRig(const FusionSettings& settings = {}, const SensorCalibration& calibration = {},
                     std::unique_ptr<IRawSource> external = nullptr);

  // Lets that time pass, and runs a pass that finds the sample.
  IMUData& feed(const Raw_Data& sample, double seconds = 0.01);
  // Runs passes that find nothing.
  IMUData& wait(double seconds);

  std::deque<Raw_Data> samples;
  double now = 100;
  FusionWorker worker;
  IMUData data;  // of the last pass
};
