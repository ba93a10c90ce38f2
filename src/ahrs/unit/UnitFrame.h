#pragma once

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

// What the sensor unit and this program say to each other: "PREA", the type, the payload, a checksum, "POST".
// There is no length and no escaping. Numbers are little-endian.
struct UnitFrame {
  static constexpr std::string_view startMarker = "PREA", endMarker = "POST";

  template <class Number>
  UnitFrame& add(const Number& number) {
    const auto bytes = std::as_bytes(std::span(&number, 1));
    payload.insert(payload.end(), bytes.begin(), bytes.end());
    return *this;
  }
  std::uint8_t calcChecksum() const;
  std::vector<std::byte> toBytes() const;

  std::uint8_t type = 0;
  std::vector<std::byte> payload{};
};
