#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <span>
#include <string>

// One traffic target.
class TrafficElement {
 public:
  static constexpr std::int32_t invalidInt = -100000;  // "unknown"
  static constexpr float invalidAngle = -360;          // "unknown"
  static constexpr std::size_t imageSize = 53;

  bool hasPosition() const;
  bool hasAltitude() const;
  std::array<std::byte, imageSize> serialize() const;
  void deserialize(std::span<const std::byte, imageSize> image);
  void print() const;

  std::uint32_t icaoAddress = 0;  // or the source's own number
  double longitude = invalidAngle, latitude = invalidAngle;
  std::int32_t altitude = invalidInt;   // feet, for the standard pressure
  std::int32_t velocity = invalidInt;   // knots
  std::int32_t climbRate = invalidInt;  // feet per minute
  std::int32_t squawk = 0;
  // Assigned by the source. Of a target without position, 8 to 10 tell how near it is: 10 is the nearest.
  std::int32_t capabilityIndex = 100000;
  float track = invalidAngle;  // degrees true
  std::string name;            // the call sign; images carry its first nine bytes
  // When the target was last reported, in seconds of the program's clock; 0 where the source sends all
  // targets together. Images don't carry it.
  double lastReport = 0;

 private:
  template <class Element>
  static auto fields(Element& element);
};
