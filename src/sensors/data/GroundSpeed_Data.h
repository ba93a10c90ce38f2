/*
 * Carries a speed over ground in knots with its time stamp, as an image of 8 + 4 = 12 bytes.
 * Unlike an air speed it can't be negative, so the -1 of a GPS_Data without a speed isn't
 * plausible here.
 */
#pragma once

#include <cstdint>
#include <cstdio>

#include "sensors/data/FixedSizeRecord.h"

class GroundSpeed_Data : public FixedSizeRecord<GroundSpeed_Data, 12> {
 public:
  GroundSpeed_Data() = default;
  GroundSpeed_Data(double groundSpeedKnots, std::uint32_t timeStamp)
      : groundSpeedKnots(groundSpeedKnots), timeStamp(timeStamp) {}

  Type getType() const override { return GROUND_SPEED; }
  // Three times the speed of sound.
  bool isPlausible() override { return isWithin(groundSpeedKnots, 0, 2000); }
  void print() const override {
    std::printf("GroundSpeed: %gKnots  timeStamp: %u\n", groundSpeedKnots, timeStamp);
  }
  auto fields() { return std::tie(groundSpeedKnots, timeStamp); }

  double groundSpeedKnots = 0;
  std::uint32_t timeStamp = 0;
};
