/*
 * Carries an acceleration along three axes with its time stamp, and judges it by the length of the
 * whole vector instead of axis by axis.
 */
#pragma once

#include <cstdint>
#include <cstdio>

#include "sensors/data/FixedSizeRecord.h"

class Acceleration_Data : public FixedSizeRecord<Acceleration_Data, 28> {
 public:
  Acceleration_Data() = default;
  Acceleration_Data(double x, double y, double z) : x(x), y(y), z(z) {}

  Type getType() const override { return ACCELERATION; }
  // No wing stands 30 g.
  bool isPlausible() override { return isWithin(std::hypot(x, y, z), 0, 300); }
  void print() const override {
    std::printf("Acceleration: X=%g, Y=%g, Z=%g  timeStamp: %u\n", x, y, z, timeStamp);
  }
  // This is the order of the image: 3 * 8 + 4 = 28 bytes.
  auto fields() { return std::tie(x, y, z, timeStamp); }

  double x = 0, y = 0, z = 0;
  std::uint32_t timeStamp = 0;
};
