#pragma once

#include <cstdint>
#include <map>
#include <utility>
#include <vector>

#include "sensors/ISensorData.h"
#include "sensors/data/TrafficElement.h"

// All traffic targets that a sensor knows. From an image that ends within a target, the targets before it are
// read.
class Traffic_Data : public ISensorData {
 public:
  static constexpr std::size_t smallestImageSize = 1;
  using Target = std::pair<const std::uint32_t, TrafficElement>;

  Type getType() const override { return TRAFFIC; }
  std::span<const std::byte> serialize() override;
  bool deserialize(std::span<const std::byte> image) override;
  void print() const override;

  void deleteTraffic() { targets.clear(); }

  std::uint8_t version = 0;
  std::map<std::uint32_t, TrafficElement> targets;  // by their address

 private:
  std::vector<std::byte> buffer;
};
