#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

#include "core/SeldomLog.h"
#include "net/IPAddress.h"

// Datagrams may overtake each other on their way. Each sender counts its own, so each has an order of its
// own. Only those heard last are remembered.
class SenderOrder {
 public:
  static constexpr std::size_t mostSenders = 16;

  // A sender that was silent for so many milliseconds has started anew.
  explicit SenderOrder(std::uint64_t timeOut) : timeOut(timeOut) {}

  // False for what comes too late. Milliseconds of the program's clock.
  bool isInOrder(const IPAddress& from, std::uint8_t sequenceNumber, std::uint64_t now);

 private:
  struct Sender {
    IPAddress address;
    std::uint8_t sequenceNumber;
    std::uint64_t lastArrival;
    int lateCount = 0;  // since the last one in order
  };

  Sender& find(const IPAddress& address, std::uint8_t sequenceNumber, std::uint64_t now);

  const std::uint64_t timeOut;
  std::vector<Sender> senders;
  SeldomLog log;
};
