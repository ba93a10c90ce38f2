#include "sensors/udp/SenderOrder.h"

#include <algorithm>
#include <string>
#include <utility>

bool SenderOrder::isInOrder(const SocketAddress& from, std::uint8_t sequenceNumber, std::uint64_t now) {
  constexpr int toleratedDelay = 2;
  constexpr int patience = 26;  // so many late ones in a row come from a sender that has started anew
  Sender& sender = find(from, sequenceNumber, now);
  const bool wasSilent = now - std::exchange(sender.lastArrival, now) >= timeOut;
  const auto advance = std::int8_t(sequenceNumber - sender.sequenceNumber);
  if (advance >= -toleratedDelay || sender.lateCount > patience || wasSilent) {
    sender.sequenceNumber = sequenceNumber;
    sender.lateCount = 0;
    return true;
  }
  ++sender.lateCount;
  log.write("outOfOrder: seqNr=" + std::to_string(sequenceNumber) +
            " oldSeqNr=" + std::to_string(sender.sequenceNumber) + "\n");
  return false;
}

// A new sender takes the place of the one that has been silent for longest.
SenderOrder::Sender& SenderOrder::find(const SocketAddress& address, std::uint8_t sequenceNumber,
                                       std::uint64_t now) {
  const auto known = std::ranges::find(senders, address, &Sender::address);
  if (known != senders.end()) return *known;
  if (senders.size() < mostSenders) return senders.emplace_back(Sender{address, sequenceNumber, now});
  return *std::ranges::min_element(senders, {}, &Sender::lastArrival) = {address, sequenceNumber, now};
}
