/*
 * Carries an attitude as a matrix, together with a request to its readers to start something anew.
 * Both travel in the same image, so a reset always comes with an attitude.
 */
#pragma once

#include <cstdint>

#include "core/math/Matrix3x3.h"
#include "sensors/data/FixedSizeRecord.h"

class Attitude_Data : public FixedSizeRecord<Attitude_Data, 80> {
 public:
  // What the readers of the attitude shall start anew.
  enum Reset : std::int32_t {
    NO_RESET = 0,
    RESET_TO_UNIT_MATRICES = 1,
    RESET_INSTALLATION_MATRIX = 2,
    RESET_ORIENTATION_MATRIX = 3,
  };

  Attitude_Data() = default;
  explicit Attitude_Data(const Matrix3x3& attitude) : attitude(attitude) {}

  Type getType() const override { return ATTITUDE; }
  bool isPlausible() override;
  void print() const override;
  // The matrix takes 72 bytes, the two numbers 4 each: 80 in all.
  auto fields() { return std::tie(attitude, reset, timeStamp); }

  Matrix3x3 attitude;
  std::int32_t reset = NO_RESET;
  std::uint32_t timeStamp = 0;
};
