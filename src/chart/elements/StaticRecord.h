#pragma once

#include <cstdint>
#include <initializer_list>

#include "chart/elements/IChartElement.h"

// Three bytes by which an element is judged without being loaded. Files hold them as they are here. The first
// is the type; what the other two mean is told in the header of each element.
struct StaticRecord {
  std::uint8_t bytes[3] = {};

  static StaticRecord of(IChartElement::Type type, std::uint16_t word = 0) {
    return {{std::uint8_t(type), std::uint8_t(word), std::uint8_t(word >> 8)}};
  }
  // The first flag is bit 0.
  static StaticRecord ofFlags(IChartElement::Type type, std::initializer_list<bool> flags) {
    unsigned word = 0, bit = 0;
    for (const bool flag : flags) word |= unsigned(flag) << bit++;
    return of(type, std::uint16_t(word));
  }

  // A number: in a damaged file it may name no type.
  int getType() const { return bytes[0] & 0x3f; }
  std::uint16_t getWord() const { return std::uint16_t(bytes[1] | bytes[2] << 8); }
  bool hasFlag(int bit) const { return getWord() >> bit & 1; }

  bool operator==(const StaticRecord&) const = default;
};
static_assert(sizeof(StaticRecord) == 3);
