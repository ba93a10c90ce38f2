#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

#include "core/SeldomLog.h"
#include "net/SocketAddress.h"

// Sorts out datagrams that were overtaken by later ones. Each sender numbers its own datagrams, so each is
// judged by itself. Only the senders heard last are remembered.
class SenderOrder {
 public:
  static constexpr std::size_t mostSenders = 16;

  // A sender that was silent for `timeOut` milliseconds may begin with any number.
  explicit SenderOrder(std::uint64_t timeOut) : timeOut(timeOut) {}

  // False for a datagram that comes too late. `now` is in milliseconds of the program's clock.
  bool isInOrder(const SocketAddress& from, std::uint8_t sequenceNumber, std::uint64_t now);

 private:
  struct Sender {
    SocketAddress address;
    std::uint8_t sequenceNumber;
    std::uint64_t lastArrival;
    int lateCount = 0;  // since the last one in order
  };

  Sender& find(const SocketAddress& address, std::uint8_t sequenceNumber, std::uint64_t now);

  const std::uint64_t timeOut;
  std::vector<Sender> senders;
  SeldomLog log;
};
