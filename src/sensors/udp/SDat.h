#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <span>
#include <vector>

// The datagrams in which this program passes sensor data to others of its kind: whole elements, back to back.
// Other releases read and write them too.
struct SDatElement {
  static constexpr std::size_t headerSize = 15;

  std::int32_t type = 0;
  std::uint8_t warning = 0;
  std::uint8_t sequenceNumber = 0;
  std::span<const std::byte> payload;
  bool isIntact = true;  // its checksum fits
};

void appendSDatElement(std::vector<std::byte>& datagram, const SDatElement& element);

// Reads the next element, and cuts it off the datagram with all that stands before it. Nothing when no whole
// element is left.
std::optional<SDatElement> takeSDatElement(std::span<const std::byte>& datagram);
