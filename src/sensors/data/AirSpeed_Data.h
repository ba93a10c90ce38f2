#pragma once

#include <cstdint>
#include <cstdio>

#include "sensors/data/FixedSizeRecord.h"

class AirSpeed_Data : public FixedSizeRecord<AirSpeed_Data, 12> {
 public:
  AirSpeed_Data() = default;
  AirSpeed_Data(double airSpeedKnots, std::uint32_t timeStamp)
      : airSpeedKnots(airSpeedKnots), timeStamp(timeStamp) {}

  Type getType() const override { return AIR_SPEED; }
  // Three times the speed of sound. A probe at rest may read a little below 0.
  bool isPlausible() override { return isWithin(airSpeedKnots, -2000, 2000); }
  void print() const override {
    std::printf("AirSpeed: %f Knots    timeStamp: %u\n", airSpeedKnots, timeStamp);
  }
  auto fields() { return std::tie(airSpeedKnots, timeStamp); }

  double airSpeedKnots = 0;
  std::uint32_t timeStamp = 0;
};
