/*
 * Carries a heading with its time stamp, as an image of 8 + 4 = 12 bytes. The heading stays as it
 * came: -10 is plausible and isn't turned into 350, so readers must expect both forms.
 */
#pragma once

#include <cstdint>
#include <cstdio>

#include "sensors/data/FixedSizeRecord.h"

class Heading_Data : public FixedSizeRecord<Heading_Data, 12> {
 public:
  Heading_Data() = default;
  Heading_Data(double heading, std::uint32_t timeStamp) : heading(heading), timeStamp(timeStamp) {}

  Type getType() const override { return HEADING; }
  // Not every source brings its heading into the range from 0 to 360.
  bool isPlausible() override { return isPlausibleDirection(heading); }
  void print() const override { std::printf("Heading: %g°  timeStamp: %u\n", heading, timeStamp); }
  auto fields() { return std::tie(heading, timeStamp); }

  double heading = 0;  // degrees
  std::uint32_t timeStamp = 0;
};
