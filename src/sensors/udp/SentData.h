#pragma once

#include <cstddef>
#include <cstdint>
#include <map>
#include <span>

#include "core/LRUCache.h"
#include "net/SocketAddress.h"
#include "sensors/ISensor.h"

// What this device has sent lately. Where devices forward to each other it comes back, and then it is an echo
// and no news. It is known by its content: a broadcast or a third device hides which way it went. Times are
// milliseconds of the program's clock.
class SentData {
 public:
  // `source` is the sender that this device has it from; empty for data of its own sensors.
  void add(ISensorData::Type type, std::span<const std::byte> image, const SocketAddress& source,
           std::uint64_t now);
  // False for what the source itself says again: an aircraft that stands still is no echo.
  bool isEcho(ISensorData::Type type, std::span<const std::byte> image, ISensor::WarningLevel warning,
              const SocketAddress& sender, std::uint64_t now);

 private:
  struct Sent {
    SocketAddress source;
    std::uint64_t time;
    int lateTellings = 0;  // by others than the source
  };

  std::map<ISensorData::Type, LRUCache<std::size_t, Sent>> all;  // by the hash of their images
};
