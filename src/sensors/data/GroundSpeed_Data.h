#pragma once

#include <cstdint>
#include <cstdio>

#include "sensors/data/FixedSizeRecord.h"

class GroundSpeed_Data : public FixedSizeRecord<GroundSpeed_Data, 12> {
 public:
  GroundSpeed_Data() = default;
  GroundSpeed_Data(double groundSpeed, std::uint32_t timeStamp)
      : groundSpeed(groundSpeed), timeStamp(timeStamp) {}

  Type getType() const override { return GROUND_SPEED; }
  // Three times the speed of sound.
  bool isPlausible() override { return isWithin(groundSpeed, 0, 2000); }
  void print() const override {
    std::printf("GroundSpeed: %gKnots  timeStamp: %u\n", groundSpeed, timeStamp);
  }
  auto fields() { return std::tie(groundSpeed, timeStamp); }

  double groundSpeed = 0;  // knots
  std::uint32_t timeStamp = 0;
};
