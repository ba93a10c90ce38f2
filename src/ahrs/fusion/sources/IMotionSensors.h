#pragma once

#include <optional>

#include "sensors/data/Raw_Data.h"

// This computer's gyro, accelerometer, magnetometer and GNSS receiver.
class IMotionSensors {
 public:
  virtual ~IMotionSensors() = default;
  // The oldest sample that hasn't been taken; never waits. It holds the vectors and the fix whose flags are
  // set, in the sensors' own axes, and covers the time from deltaStart to deltaEnd. Its numbers may be
  // broken.
  virtual std::optional<Raw_Data> takeSample() = 0;
};
