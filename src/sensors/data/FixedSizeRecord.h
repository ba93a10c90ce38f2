#pragma once

#include <array>

#include "sensors/ISensorData.h"
#include "sensors/data/ByteImage.h"
#include "sensors/data/Plausible.h"

// A record whose image is its fields, one after the other. `Record::fields()` gives them as a tuple of
// references.
template <class Record, std::size_t size>
class FixedSizeRecord : public ISensorData {
 public:
  static constexpr std::size_t imageSize = size;

  std::span<const std::byte> serialize() final {
    ImageWriter(image.data()).writeAll(fields());
    return image;
  }
  bool deserialize(std::span<const std::byte> given) final {
    if (given.size() < size) return false;
    ImageReader(given).readAll(fields());
    return true;
  }
  bool isPlausible() override {
    return std::apply([](const auto&... field) { return (isPlausibleValue(field) && ...); }, fields());
  }

 private:
  auto fields() {
    const auto all = static_cast<Record*>(this)->fields();
    static_assert(sizeOfAll(static_cast<decltype(all)*>(nullptr)) == size);
    return all;
  }

  std::array<std::byte, size> image{};
};
