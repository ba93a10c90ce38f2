#include "sensors/data/Attitude_Data.h"

#include <cmath>
#include <cstdio>

static const char* describe(std::int32_t reset) {
  switch (reset) {
    case Attitude_Data::RESET_TO_UNIT_MATRICES:
      return "Reset to Unit Matrices";
    case Attitude_Data::RESET_INSTALLATION_MATRIX:
      return "Reset Installation Matrix";
    case Attitude_Data::RESET_ORIENTATION_MATRIX:
      return "Reset Orientation Matrix";
    default:
      return "No Reset";
  }
}

// Axes without a length point nowhere, which would be read as level flight.
bool Attitude_Data::isPlausible() {
  const auto isAxis = [](const Matrix3x3::Vector& axis) { return std::abs(axis.getLength() - 1) < 0.5; };
  return isAxis(attitude.getUpVector()) && isAxis(attitude.getForwardVector());
}

void Attitude_Data::print() const {
  std::printf("%s\ntimeStamp: %u\n%s\n", attitude.toString().c_str(), timeStamp, describe(reset));
}
