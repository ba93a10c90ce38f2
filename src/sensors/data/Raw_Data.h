#pragma once

#include <string>
#include <vector>

#include "core/math/Matrix3x3.h"
#include "sensors/data/GPS_Data.h"

// One set of samples from motion sensors, with the newest satellite fix.
class Raw_Data : public ISensorData {
 public:
  using Vector = irr::core::vector3d<double>;
  // The size of an image without NMEA sentences.
  static constexpr std::size_t smallestImageSize = 372;

  Type getType() const override { return RAW; }
  std::span<const std::byte> serialize() override;
  bool deserialize(std::span<const std::byte> image) override;
  std::string toString() const;  // without the fix
  void print() const override;

  GPS_Data gpsData;
  std::string nmea;  // the sentences that the fix came from
  Vector acc, gyro, mag;
  bool accAvailable = false, gyroAvailable = false, magAvailable = false,
       gpsAvailable = false;            // which samples are new
  Matrix3x3 attitude, delta;            // the gyro's attitude, and its rotation from deltaStart to deltaEnd
  double deltaStart = 0, deltaEnd = 0;  // seconds

 private:
  // All fields that follow the sentences, in the order of the image.
  auto samples() {
    return std::tie(acc.X, acc.Y, acc.Z, gyro.X, gyro.Y, gyro.Z, mag.X, mag.Y, mag.Z, accAvailable,
                    gyroAvailable, magAvailable, gpsAvailable, attitude, delta, deltaStart, deltaEnd);
  }

  std::vector<std::byte> buffer;
};
