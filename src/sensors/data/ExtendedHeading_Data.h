#pragma once

#include <cstdint>
#include <cstdio>
#include <limits>

#include "sensors/data/FixedSizeRecord.h"

// Both headings in degrees. The one that the source doesn't know is NaN.
class ExtendedHeading_Data : public FixedSizeRecord<ExtendedHeading_Data, 12> {
 public:
  ExtendedHeading_Data() = default;
  ExtendedHeading_Data(float trueHeading, float magneticHeading, std::uint32_t timeStamp)
      : trueHeading(trueHeading), magneticHeading(magneticHeading), timeStamp(timeStamp) {}

  Type getType() const override { return EXTENDED_HEADING; }
  // Knowing one of the two is enough.
  bool isPlausible() override {
    return isPlausibleDirection(trueHeading) || isPlausibleDirection(magneticHeading);
  }
  void print() const override {
    std::printf("True Heading: %g°  Magnetic Heading: %g°  timeStamp: %u\n", trueHeading, magneticHeading,
                timeStamp);
  }
  auto fields() { return std::tie(trueHeading, magneticHeading, timeStamp); }

  float trueHeading = std::numeric_limits<float>::quiet_NaN();
  float magneticHeading = std::numeric_limits<float>::quiet_NaN();
  std::uint32_t timeStamp = 0;
};
