#include "sensors/udp/TrafficOfSenders.h"

#include <algorithm>

#include "sensors/data/Traffic_Data.h"
#include "sensors/udp/SenderOrder.h"

void TrafficOfSenders::forgetSilentOnes(std::uint64_t now) {
  std::erase_if(senders, [&](const Sender& sender) { return now - sender.lastArrival >= longestPause; });
}

void TrafficOfSenders::take(const SocketAddress& from, const Traffic_Data& traffic,
                            ISensor::WarningLevel warning, std::uint64_t now) {
  forgetSilentOnes(now);
  auto sender = std::ranges::find(senders, from, &Sender::address);
  if (sender == senders.end()) {
    if (senders.size() == SenderOrder::mostSenders) return;
    sender = senders.insert(senders.end(), Sender{from, {}, warning, now});
  }
  sender->targets = traffic.targets;
  sender->warning = warning;
  sender->lastArrival = now;
}

ISensor::WarningLevel TrafficOfSenders::join(Traffic_Data& traffic, std::uint64_t now) {
  forgetSilentOnes(now);
  ISensor::WarningLevel best = ISensor::WRONG;
  for (const Sender& sender : senders) best = std::min(best, sender.warning);
  traffic.targets.clear();
  for (const Sender& sender : senders)
    if (sender.warning == best) traffic.targets.insert(sender.targets.begin(), sender.targets.end());
  return best;
}
