#include "sensors/udp/TrafficOfSenders.h"

#include <algorithm>
#include <utility>

#include "sensors/data/Traffic_Data.h"
#include "sensors/udp/SenderOrder.h"

static bool isSame(const TrafficElement& a, const TrafficElement& b) {
  return a.serialize() == b.serialize();
}

void TrafficOfSenders::forget(const SocketAddress& sender) {
  std::erase_if(senders, [&](const Sender& each) { return each.address == sender; });
}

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
  std::map<std::uint32_t, Report> reports;
  for (const auto& [address, target] : traffic.targets) {
    const auto before = sender->reports.find(address);
    const bool isOld = before != sender->reports.end() && isSame(before->second.target, target);
    reports.insert({address, {target, isOld ? before->second.lastChange : now}});
  }
  sender->reports = std::move(reports);
  sender->warning = warning;
  sender->lastArrival = now;
}

ISensor::WarningLevel TrafficOfSenders::join(Traffic_Data& traffic, std::uint64_t now) {
  forgetSilentOnes(now);
  ISensor::WarningLevel best = ISensor::WRONG;
  for (const Sender& sender : senders) best = std::min(best, sender.warning);
  std::map<std::uint32_t, const Report*> newest;
  for (const Sender& sender : senders)
    if (sender.warning == best)
      for (const auto& [address, report] : sender.reports) {
        const Report*& known = newest[address];
        if (!known || known->lastChange < report.lastChange) known = &report;
      }
  traffic.targets.clear();
  for (const auto& [address, report] : newest) traffic.targets.insert({address, report->target});
  return best;
}

SocketAddress TrafficOfSenders::findSource(const TrafficElement& target) const {
  const Sender* source = nullptr;
  for (const Sender& sender : senders) {
    const auto report = sender.reports.find(target.icaoAddress);
    if (report == sender.reports.end() || !isSame(report->second.target, target)) continue;
    if (!source || source->lastArrival < sender.lastArrival) source = &sender;
  }
  return source ? source->address : SocketAddress();
}
