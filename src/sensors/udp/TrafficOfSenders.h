#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "net/SocketAddress.h"
#include "sensors/ISensor.h"
#include "sensors/data/TrafficElement.h"

class Traffic_Data;

// The traffic that several devices report. Each sees other aircraft, so all their targets count together.
// Times are milliseconds of the program's clock.
class TrafficOfSenders {
 public:
  // The targets of a sender that was silent for `longestPause` are dropped.
  explicit TrafficOfSenders(std::uint64_t longestPause) : longestPause(longestPause) {}

  // Replaces what that sender has told before.
  void take(const SocketAddress& from, const Traffic_Data& traffic, ISensor::WarningLevel warning,
            std::uint64_t now);
  void forget(const SocketAddress& sender);
  // Fills the record with the targets of the senders that can be trusted most, and returns their warning
  // level. Where several report the same aircraft, the report that changed last counts: a sender that has
  // lost an aircraft repeats the old one for a while.
  ISensor::WarningLevel join(Traffic_Data& traffic, std::uint64_t now);
  // Who has last reported the target just so; empty when nobody has.
  SocketAddress findSource(const TrafficElement& target) const;

 private:
  void forgetSilentOnes(std::uint64_t now);

  struct Report {
    TrafficElement target;
    std::uint64_t lastChange;
  };
  struct Sender {
    SocketAddress address;
    std::map<std::uint32_t, Report> reports;
    ISensor::WarningLevel warning;
    std::uint64_t lastArrival;
  };

  const std::uint64_t longestPause;
  std::vector<Sender> senders;
};
