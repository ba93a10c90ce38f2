#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <optional>
#include <span>
#include <string>

#include "core/math/ChartPosition.h"

// One traffic target.
class TrafficElement {
 public:
  static constexpr std::size_t imageSize = 53;

  std::array<std::byte, imageSize> serialize() const;
  // What no aircraft flies is read as unknown.
  void deserialize(std::span<const std::byte, imageSize> image);
  void print() const;

  std::uint32_t icaoAddress = 0;  // or the source's own number
  std::optional<ChartPosition> position;
  std::optional<std::int32_t> altitudeFeet;  // for the standard pressure
  std::optional<std::int32_t> groundSpeedKnots;
  std::optional<std::int32_t> climbFeetPerMinute;
  std::int32_t squawk = 0;
  // Assigned by the source. Of a target without position, 8 to 10 tell how near it is: 10 is the nearest.
  std::optional<std::int32_t> capabilityIndex;
  std::optional<float> trackDegrees;  // from true north
  std::string name;                   // the call sign; images carry its first nine bytes
  // When the target was last reported, in seconds of the program's clock; 0 where the source sends all
  // targets together. Images don't carry it.
  double lastReportSeconds = 0;
};
