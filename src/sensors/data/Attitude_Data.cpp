/*
 * Judges whether the matrix of an attitude is a rotation, and writes the record as text.
 */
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
    // A record that was read from an image may hold any number here.
    default:
      return "No Reset";
  }
}

// A matrix that isn't a rotation would be read as level flight.
bool Attitude_Data::isPlausible() {
  constexpr double rounding = 0.1;
  const auto right = attitude.getColumn(0), up = attitude.getUpVector(),
             forward = attitude.getForwardVector();
  // Unit lengths and a right angle alone would let a mirrored matrix pass, so up x forward must
  // also give right, as in (0, 1, 0) x (0, 0, 1) = (1, 0, 0). NaN fails these comparisons, too.
  return std::abs(up.getLength() - 1) < rounding && std::abs(forward.getLength() - 1) < rounding &&
         std::abs(up.dotProduct(forward)) < rounding &&
         (up.crossProduct(forward) - right).getLength() < rounding;
}

void Attitude_Data::print() const {
  std::printf("%s\ntimeStamp: %u\n%s\n", attitude.toString().c_str(), timeStamp, describe(reset));
}
