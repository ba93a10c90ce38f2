#pragma once

#include <vector>

#include "sensors/ISensorData.h"

// One payload received from a ground station.
struct UATUplinkPackage {
  std::vector<std::byte> payload;
};

// Payloads in the order of their arrival. Where an image ends within a payload, that one and those after it
// stay empty.
class UATUplink_Data : public ISensorData {
 public:
  static constexpr std::size_t smallestImageSize = 4;

  Type getType() const override { return UAT_UPLINK; }
  std::span<const std::byte> serialize() override;
  bool deserialize(std::span<const std::byte> image) override;
  void print() const override;

  void deletePackages() { packages.clear(); }

  std::vector<UATUplinkPackage> packages;

 private:
  std::vector<std::byte> buffer;
};

// For sensors that get their records as images. Usually the newest image replaces the record. But each uplink
// is a message of its own: `takeImageInto` adds it to those of the same update, and `beginUpdateOf` removes
// those of the update before.
void beginUpdateOf(ISensorData& record);
bool takeImageInto(ISensorData& record, std::span<const std::byte> image);
