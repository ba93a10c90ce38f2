/*
 * Packs uplink payloads into one image and unpacks them: a count, then the length and the bytes of
 * each payload. The two functions at the end let a sensor gather the payloads of several images in
 * one update: `beginUpdateOf` empties the record, then each `takeImageInto` appends to it.
 */
#include "sensors/data/UATUplink_Data.h"

#include <algorithm>
#include <cstdint>
#include <cstdio>

#include "sensors/data/ByteImage.h"

static constexpr std::size_t lengthSize = sizeof(std::int32_t);

std::span<const std::byte> UATUplink_Data::serialize() {
  // Payloads of 10 and 20 bytes need 4 + (4 + 10) + (4 + 20) = 42 bytes.
  std::size_t size = smallestImageSize;
  for (const UATUplinkPackage& package : packages) size += lengthSize + package.payload.size();
  buffer.resize(size);
  ImageWriter writer(buffer.data());
  writer.write(static_cast<std::int32_t>(packages.size()));
  for (const UATUplinkPackage& package : packages) {
    writer.write(static_cast<std::int32_t>(package.payload.size()));
    writer.writeBytes(package.payload.data(), package.payload.size());
  }
  return buffer;
}

// False when the image ends within the package.
static bool readPackage(ImageReader& reader, UATUplinkPackage& package) {
  std::int32_t length = 0;
  if (reader.left() < lengthSize) return false;
  reader.read(length);
  // Tested before anything is copied: a length of 500 with 20 bytes left leaves the package empty.
  if (length < 0 || std::size_t(length) > reader.left()) return false;
  const std::span<const std::byte> payload = reader.readBytes(std::size_t(length));
  package.payload.assign(payload.begin(), payload.end());
  return true;
}

bool UATUplink_Data::deserialize(std::span<const std::byte> image) {
  std::int32_t count = 0;
  if (image.size() < smallestImageSize) return false;
  ImageReader reader(image);
  reader.read(count);
  if (count < 0) return false;
  // Each package takes at least its length field, so this bounds what a wrong count can allocate:
  // with 40 bytes left, a count of a million gives ten packages.
  const std::size_t mostPossible = reader.left() / lengthSize;
  packages.assign(std::min(std::size_t(count), mostPossible), {});
  for (UATUplinkPackage& package : packages)
    if (!readPackage(reader, package)) break;
  return true;
}

void UATUplink_Data::print() const {
  std::printf("UAT Package Count: %zu\n", packages.size());
  for (std::size_t i = 0; i < packages.size(); ++i)
    std::printf("UAT Package %zu has length %zu\n", i, packages[i].payload.size());
}

void beginUpdateOf(ISensorData& record) {
  if (record.getType() == ISensorData::UAT_UPLINK) static_cast<UATUplink_Data&>(record).deletePackages();
}

bool takeImageInto(ISensorData& record, std::span<const std::byte> image) {
  if (record.getType() != ISensorData::UAT_UPLINK) return record.deserialize(image);
  // `deserialize` replaces the packages, so reading straight into the record would lose those of
  // earlier images. An image that can't be read leaves the record as it was.
  UATUplink_Data arrived;
  if (!arrived.deserialize(image)) return false;
  std::ranges::move(arrived.packages, std::back_inserter(static_cast<UATUplink_Data&>(record).packages));
  return true;
}
