#pragma once

#include <cstdint>
#include <cstdio>

#include "sensors/data/FixedSizeRecord.h"

// The image doesn't tell inside from outside pressure: a record that reads one keeps its own `isInside`.
class Pressure_Data : public FixedSizeRecord<Pressure_Data, 12> {
 public:
  static constexpr double none = -300;

  Pressure_Data() = default;
  Pressure_Data(double pressure, bool isInside, std::uint32_t timeStamp)
      : pressure(pressure), timeStamp(timeStamp), isInside(isInside) {}

  Type getType() const override { return isInside ? INSIDE_PRESSURE : OUTSIDE_PRESSURE; }
  // The limit is twice the pressure at sea level. A record without a pressure isn't plausible either.
  bool isPlausible() override { return pressure > 0 && pressure <= 2000; }
  void print() const override {
    std::printf("%sPressure: %f mbars    timeStamp: %u\n", isInside ? "Inside" : "Outside", pressure,
                timeStamp);
  }
  auto fields() { return std::tie(pressure, timeStamp); }

  double pressure = none;  // hPa
  std::uint32_t timeStamp = 0;
  bool isInside = true;
};
