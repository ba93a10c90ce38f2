/*
 * Converts a traffic target to and from an image of fixed size. Writing fills a flat record, in
 * which impossible numbers replace the empty optionals, and adds the name. Reading fills the same
 * record from the image and turns implausible numbers back into empty optionals. Both directions
 * walk the one list in `fields()`, so they agree on the order.
 */
#include "sensors/data/TrafficElement.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "sensors/data/ByteImage.h"
#include "sensors/data/Plausible.h"

namespace {

// The fields of `StoredTarget` take 4 + 2 * 8 + 5 * 4 + 4 = 44 bytes; these nine make up the 53 of
// `imageSize`.
constexpr std::size_t nameSize = 9;

// All but the name, in the order of the image, where numbers that can't be stand for what is unknown.
struct StoredTarget {
  static constexpr std::int32_t unknownNumber = -100000, noClass = 100000;
  static constexpr float unknownAngle = -360;

  std::uint32_t icaoAddress;
  double longitude, latitude;
  std::int32_t altitude, velocity, climbRate, squawk, capabilityIndex;
  float track;

  auto fields() {
    return std::tie(icaoAddress, longitude, latitude, altitude, velocity, climbRate, squawk, capabilityIndex,
                    track);
  }
};

StoredTarget store(const TrafficElement& target) {
  // Both coordinates of this position fail the test in `deserialize`, so a target without position
  // comes back without one.
  constexpr ChartPosition nowhere{StoredTarget::unknownAngle, StoredTarget::unknownAngle};
  const ChartPosition position = target.position.value_or(nowhere);
  return {.icaoAddress = target.icaoAddress,
          .longitude = position.longitude,
          .latitude = position.latitude,
          .altitude = target.altitudeFeet.value_or(StoredTarget::unknownNumber),
          .velocity = target.groundSpeedKnots.value_or(StoredTarget::unknownNumber),
          .climbRate = target.climbFeetPerMinute.value_or(StoredTarget::unknownNumber),
          .squawk = target.squawk,
          .capabilityIndex = target.capabilityIndex.value_or(StoredTarget::noClass),
          .track = target.trackDegrees.value_or(StoredTarget::unknownAngle)};
}

template <class Number>
std::optional<Number> readIf(bool isKnown, Number value) {
  return isKnown ? std::optional(value) : std::nullopt;
}

}  // namespace

std::array<std::byte, TrafficElement::imageSize> TrafficElement::serialize() const {
  // Starts as zeros, so a name of four characters is followed by five zero bytes, which end it on
  // reading.
  std::array<std::byte, imageSize> image{};
  ImageWriter writer(image.data());
  writer.writeAll(store(*this).fields());
  writer.writeBytes(name.data(), std::min(name.size(), nameSize));
  return image;
}

// Overwrites all that the image carries; `lastReportSeconds` keeps its value.
void TrafficElement::deserialize(std::span<const std::byte, imageSize> image) {
  ImageReader reader(image);
  StoredTarget read;
  reader.readAll(read.fields());
  icaoAddress = read.icaoAddress;
  // The strict comparison excludes the -360 that stands for an unknown longitude. A NaN fails both
  // comparisons and so is unknown too.
  const bool isPlace = std::abs(read.longitude) < 360 && std::abs(read.latitude) <= 90;
  position = readIf(isPlace, ChartPosition{read.longitude, read.latitude});
  // In feet, from well below the Dead Sea to higher than any aircraft flies.
  altitudeFeet = readIf(isWithin(read.altitude, -6500, 130000), read.altitude);
  // -100000 lies outside this range and those of altitude and climb rate, so the mark for unknown
  // needs no test of its own.
  groundSpeedKnots = readIf(isWithin(read.velocity, 0, 2000), read.velocity);
  climbFeetPerMinute = readIf(isWithin(read.climbRate, -30000, 30000), read.climbRate);
  squawk = read.squawk;
  capabilityIndex = readIf(read.capabilityIndex != StoredTarget::noClass, read.capabilityIndex);
  trackDegrees =
      readIf(read.track != StoredTarget::unknownAngle && isPlausibleDirection(read.track), read.track);
  const auto* text = reinterpret_cast<const char*>(reader.readBytes(nameSize).data());
  // A name that fills all nine bytes has no zero at its end; `find` then returns the end of the
  // field.
  name.assign(text, std::find(text, text + nameSize, '\0'));
}

void TrafficElement::print() const {
  // Unknown values are printed as their marks, such as an altitude of -100000.
  const StoredTarget target = store(*this);
  std::printf(
      "-> name: %s, icaoAddress: %i, longitude: %f, latitude: %f, altitude: %i, velocity: %i, climbRate: %i, "
      "squawk: %i, capabilityIndex: %i\n",
      name.c_str(), static_cast<int>(icaoAddress), target.longitude, target.latitude, target.altitude,
      target.velocity, target.climbRate, squawk, target.capabilityIndex);
}
