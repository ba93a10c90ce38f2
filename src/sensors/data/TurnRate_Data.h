/*
 * Holds a turn rate with its time stamp as a record of twelve bytes: eight for the double and four
 * for the stamp, as `fields()` lists them.
 */
#pragma once

#include <cstdint>
#include <cstdio>

#include "sensors/data/FixedSizeRecord.h"

class TurnRate_Data : public FixedSizeRecord<TurnRate_Data, 12> {
 public:
  TurnRate_Data() = default;
  TurnRate_Data(double turnRate, std::uint32_t timeStamp) : turnRate(turnRate), timeStamp(timeStamp) {}

  Type getType() const override { return TURN_RATE; }
  // Faster than a spin.
  bool isPlausible() override { return isWithin(turnRate, -720, 720); }
  void print() const override { std::printf("TurnRate: %f °/s    timeStamp: %u\n", turnRate, timeStamp); }
  auto fields() { return std::tie(turnRate, timeStamp); }

  // This default is plausible, so `isPlausible` can't tell an unset record.
  double turnRate = 0;  // degrees per second
  std::uint32_t timeStamp = 0;
};
