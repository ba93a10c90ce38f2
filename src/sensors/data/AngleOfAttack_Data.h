/*
 * Carries an angle of attack and its maximum, both in the same unit, to and from an image of 13
 * bytes. It sets no range of its own, so the base class's check of the numbers decides what is
 * plausible.
 */
#pragma once

#include <cstdint>
#include <cstdio>

#include "sensors/data/FixedSizeRecord.h"

class AngleOfAttack_Data : public FixedSizeRecord<AngleOfAttack_Data, 13> {
 public:
  enum Unit : std::uint8_t { DEGREES = 0, PARTS = 1 };  // every other number means parts too

  AngleOfAttack_Data() = default;
  AngleOfAttack_Data(float angleOfAttack, float maxAngle, Unit unit, std::uint32_t timeStamp)
      : angleOfAttack(angleOfAttack), maxAngle(maxAngle), timeStamp(timeStamp), unit(unit) {}

  Type getType() const override { return ANGLE_OF_ATTACK; }
  void print() const override {
    const char* suffix = unit == DEGREES ? "°" : " parts";
    std::printf("AngleOfAttack: %g%s maxAngle: %g%s  timeStamp: %u\n", angleOfAttack, suffix, maxAngle,
                suffix, timeStamp);
  }
  // The image takes 4 + 4 + 4 + 1 bytes, with the unit last.
  auto fields() { return std::tie(angleOfAttack, maxAngle, timeStamp, unit); }

  float angleOfAttack = 0, maxAngle = 1;
  std::uint32_t timeStamp = 0;
  Unit unit = PARTS;
};
