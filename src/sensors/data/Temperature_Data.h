#pragma once

#include <cstdint>
#include <cstdio>

#include "sensors/data/FixedSizeRecord.h"

// The image doesn't tell inside from outside temperature: a record that reads one keeps its own `isInside`.
class Temperature_Data : public FixedSizeRecord<Temperature_Data, 12> {
 public:
  static constexpr double none = -300;

  Temperature_Data() = default;
  Temperature_Data(double temperature, bool isInside, std::uint32_t timeStamp)
      : temperature(temperature), timeStamp(timeStamp), isInside(isInside) {}

  Type getType() const override { return isInside ? INSIDE_TEMPERATURE : OUTSIDE_TEMPERATURE; }
  // From absolute zero, so that a record without a temperature isn't plausible, to hotter than any cockpit in
  // the sun.
  bool isPlausible() override { return isWithin(temperature, -273.15, 200); }
  void print() const override {
    std::printf("%sTemperature: %f °C    timeStamp: %u\n", isInside ? "Inside" : "Outside", temperature,
                timeStamp);
  }
  auto fields() { return std::tie(temperature, timeStamp); }

  double temperature = none;  // degrees Celsius
  std::uint32_t timeStamp = 0;
  bool isInside = true;
};
