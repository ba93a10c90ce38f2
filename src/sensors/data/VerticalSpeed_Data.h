#pragma once

#include <cstdint>
#include <cstdio>

#include "sensors/data/FixedSizeRecord.h"

class VerticalSpeed_Data : public FixedSizeRecord<VerticalSpeed_Data, 12> {
 public:
  VerticalSpeed_Data() = default;
  VerticalSpeed_Data(double verticalSpeed, std::uint32_t timeStamp)
      : verticalSpeed(verticalSpeed), timeStamp(timeStamp) {}

  Type getType() const override { return VERTICAL_SPEED; }
  // Faster than a dive.
  bool isPlausible() override { return isWithin(verticalSpeed, -150, 150); }
  void print() const override {
    std::printf("Vertical Speed: %f m/s    timeStamp: %u\n", verticalSpeed, timeStamp);
  }
  auto fields() { return std::tie(verticalSpeed, timeStamp); }

  double verticalSpeed = 0;  // metres per second
  std::uint32_t timeStamp = 0;
};
