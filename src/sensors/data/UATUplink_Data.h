#pragma once

#include <vector>

#include "sensors/ISensorData.h"

// One payload received from a ground station.
struct UATUplinkPackage {
  std::vector<std::byte> payload;
};

// Payloads in the order of their arrival. An image that ends within one leaves it and those after it empty.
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

// For sensors that get their records as images. Of every other type only the newest record counts, but
// uplinks are news of their own: all that come within an update stand in the record, and none after it.
void beginUpdateOf(ISensorData& record);
bool takeImageInto(ISensorData& record, std::span<const std::byte> image);
