#include "sensors/data/TrafficElement.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "sensors/data/ByteImage.h"
#include "sensors/data/Plausible.h"

// All but the name, in the order of the image.
template <class Element>
auto TrafficElement::fields(Element& element) {
  return std::tie(element.icaoAddress, element.longitude, element.latitude, element.altitude,
                  element.velocity, element.climbRate, element.squawk, element.capabilityIndex,
                  element.track);
}

static constexpr std::size_t nameSize = 9;

bool TrafficElement::hasPosition() const {
  return std::abs(longitude) < 360 && std::abs(latitude) <= 90;  // neither "unknown" nor nonsense
}

// In feet, from well below the Dead Sea to higher than any aircraft flies.
bool TrafficElement::hasAltitude() const { return isWithin(altitude, -6500, 130000); }

std::array<std::byte, TrafficElement::imageSize> TrafficElement::serialize() const {
  std::array<std::byte, imageSize> image{};
  ImageWriter writer(image.data());
  writer.writeAll(fields(*this));
  writer.writeBytes(name.data(), std::min(name.size(), nameSize));
  return image;
}

void TrafficElement::deserialize(std::span<const std::byte, imageSize> image) {
  ImageReader reader(image);
  reader.readAll(fields(*this));
  if (!isPlausibleDirection(track)) track = invalidAngle;
  if (!isWithin(velocity, 0, 2000)) velocity = invalidInt;
  if (!isWithin(climbRate, -30000, 30000)) climbRate = invalidInt;
  const auto* text = reinterpret_cast<const char*>(reader.readBytes(nameSize).data());
  name.assign(text, std::find(text, text + nameSize, '\0'));
}

void TrafficElement::print() const {
  std::printf(
      "-> name: %s, icaoAddress: %i, longitude: %f, latitude: %f, altitude: %i, velocity: %i, climbRate: %i, "
      "squawk: %i, capabilityIndex: %i\n",
      name.c_str(), static_cast<int>(icaoAddress), longitude, latitude, altitude, velocity, climbRate, squawk,
      capabilityIndex);
}
