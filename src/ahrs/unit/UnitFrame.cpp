/*
 * Turns a frame into the bytes that are sent, and works out the checksum for both sending and
 * reading.
 */
#include "ahrs/unit/UnitFrame.h"

#include <algorithm>
#include <iterator>

std::uint8_t UnitFrame::calcChecksum() const {
  std::uint8_t sum = type;
  // The sum wraps at 256: type 2 with the bytes 255 and 3 gives 260, so 4.
  for (const std::byte byte : payload) sum += std::uint8_t(byte);
  return sum;
}

std::vector<std::byte> UnitFrame::toBytes() const {
  std::vector<std::byte> bytes;
  std::ranges::copy(std::as_bytes(std::span(startMarker)), std::back_inserter(bytes));
  bytes.push_back(std::byte(type));
  std::ranges::copy(payload, std::back_inserter(bytes));
  bytes.push_back(std::byte(calcChecksum()));
  std::ranges::copy(std::as_bytes(std::span(endMarker)), std::back_inserter(bytes));
  return bytes;
}
