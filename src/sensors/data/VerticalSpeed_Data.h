/*
 * Holds a vertical speed with its time stamp as a record of twelve bytes, with a range check for
 * values that no aircraft reaches.
 */
#pragma once

#include <cstdint>
#include <cstdio>

#include "sensors/data/FixedSizeRecord.h"

class VerticalSpeed_Data : public FixedSizeRecord<VerticalSpeed_Data, 12> {
 public:
  VerticalSpeed_Data() = default;
  VerticalSpeed_Data(double verticalSpeedMetresPerSecond, std::uint32_t timeStamp)
      : verticalSpeedMetresPerSecond(verticalSpeedMetresPerSecond), timeStamp(timeStamp) {}

  Type getType() const override { return VERTICAL_SPEED; }
  // Faster than a dive.
  bool isPlausible() override { return isWithin(verticalSpeedMetresPerSecond, -150, 150); }
  void print() const override {
    std::printf("Vertical Speed: %f m/s    timeStamp: %u\n", verticalSpeedMetresPerSecond, timeStamp);
  }
  // Eight bytes and four, which add up to the size given to the base class.
  auto fields() { return std::tie(verticalSpeedMetresPerSecond, timeStamp); }

  // The default is a plausible value, so `isPlausible` accepts a record that was never filled.
  double verticalSpeedMetresPerSecond = 0;
  std::uint32_t timeStamp = 0;
};
