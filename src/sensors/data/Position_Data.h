#pragma once

#include <cstdint>
#include <cstdio>

#include "sensors/data/FixedSizeRecord.h"

// In degrees. The values of a new record mean nothing.
class Position_Data : public FixedSizeRecord<Position_Data, 20> {
 public:
  Position_Data() = default;
  Position_Data(double longitude, double latitude, std::uint32_t timeStamp)
      : longitude(longitude), latitude(latitude), timeStamp(timeStamp) {}

  Type getType() const override { return POSITION; }
  // Western longitudes come as negative ones, or as 180 to 360.
  bool isPlausible() override { return isWithin(latitude, -90, 90) && isPlausibleDirection(longitude); }
  void print() const override {
    std::printf("Longitude: %g Latitude: %g timeStamp: %u\n", longitude, latitude, timeStamp);
  }
  auto fields() { return std::tie(longitude, latitude, timeStamp); }

  double longitude = -10, latitude = -10;
  std::uint32_t timeStamp = 0;
};
