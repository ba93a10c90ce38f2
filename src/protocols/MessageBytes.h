#pragma once

#include <bit>
#include <cstddef>
#include <cstdint>
#include <span>

// Reads numbers at fixed offsets of a message that may be too short for them: what is missing reads 0.
class MessageBytes {
 public:
  explicit MessageBytes(std::span<const std::byte> bytes) : bytes(bytes) {}

  std::size_t size() const { return bytes.size(); }
  int operator[](std::size_t offset) const { return offset < size() ? int(bytes[offset]) : 0; }
  // The number in `count` bits from the bit `first` on. Bit 0 is the highest one of the message's first byte.
  int bits(std::size_t first, int count) const {
    constexpr int window = 8;  // bytes
    return int(bigEndian(first / 8, window) << first % 8 >> (window * 8 - count));
  }

  std::uint64_t bigEndian(std::size_t offset, int width) const {
    std::uint64_t value = 0;
    for (int i = 0; i < width; ++i) value = value << 8 | (*this)[offset + i];
    return value;
  }
  std::uint64_t littleEndian(std::size_t offset, int width) const {
    std::uint64_t value = 0;
    for (int i = width - 1; i >= 0; --i) value = value << 8 | (*this)[offset + i];
    return value;
  }

  int u16BE(std::size_t offset) const { return int(bigEndian(offset, 2)); }
  int s16BE(std::size_t offset) const { return std::int16_t(bigEndian(offset, 2)); }
  int s32BE(std::size_t offset) const { return std::int32_t(bigEndian(offset, 4)); }
  double f64BE(std::size_t offset) const { return std::bit_cast<double>(bigEndian(offset, 8)); }
  int u16LE(std::size_t offset) const { return int(littleEndian(offset, 2)); }
  int s32LE(std::size_t offset) const { return std::int32_t(littleEndian(offset, 4)); }
  float f32LE(std::size_t offset) const { return std::bit_cast<float>(s32LE(offset)); }
  double f64LE(std::size_t offset) const { return std::bit_cast<double>(littleEndian(offset, 8)); }

 private:
  std::span<const std::byte> bytes;
};
