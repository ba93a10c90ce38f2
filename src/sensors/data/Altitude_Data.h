#pragma once

#include <cstdint>
#include <cstdio>

#include "sensors/data/FixedSizeRecord.h"

class Altitude_Data : public FixedSizeRecord<Altitude_Data, 12> {
 public:
  Altitude_Data() = default;
  Altitude_Data(double altitudeMetres, std::uint32_t timeStamp)
      : altitudeMetres(altitudeMetres), timeStamp(timeStamp) {}

  Type getType() const override { return ALTITUDE; }
  // From well below the Dead Sea to higher than any aircraft flies.
  bool isPlausible() override { return isWithin(altitudeMetres, -2000, 40000); }
  void print() const override {
    std::printf("Altitude: %gmeters above MSL   timeStamp: %u\n", altitudeMetres, timeStamp);
  }
  auto fields() { return std::tie(altitudeMetres, timeStamp); }

  double altitudeMetres = 400;  // above mean sea level
  std::uint32_t timeStamp = 0;
};
