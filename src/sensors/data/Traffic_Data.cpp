/*
 * Writes and reads traffic as one version byte followed by an image of 53 bytes for each target.
 * No count is stored: the number of targets follows from the size.
 */
#include "sensors/data/Traffic_Data.h"

#include <cstdio>

#include "core/SeldomLog.h"
#include "sensors/data/ByteImage.h"

// The result points into `buffer`, so it holds only until the next call.
std::span<const std::byte> Traffic_Data::serialize() {
  buffer.resize(smallestImageSize + targets.size() * TrafficElement::imageSize);
  ImageWriter writer(buffer.data());
  writer.write(version);
  for (const auto& [address, target] : targets) writer.write(target.serialize());
  return buffer;
}

bool Traffic_Data::deserialize(std::span<const std::byte> image) {
  if (image.size() < smallestImageSize) return false;
  ImageReader reader(image);
  reader.read(version);
  targets.clear();
  // Of 120 bytes, the version and two targets use 107; the other 13 are logged.
  while (reader.left() >= TrafficElement::imageSize) {
    TrafficElement target;
    target.deserialize(reader.readBytes(TrafficElement::imageSize).first<TrafficElement::imageSize>());
    targets.insert_or_assign(target.icaoAddress, target);
  }
  thread_local SeldomLog log;
  if (reader.left()) log.write("Error: Wrong traffic format.\n");
  return true;
}

void Traffic_Data::print() const {
  std::printf("Traffic data version: %i\n", version);
  for (const auto& [address, target] : targets) target.print();
}
