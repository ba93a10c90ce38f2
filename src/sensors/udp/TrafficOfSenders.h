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
  // Fills the record with the targets of the senders that can be trusted most, and returns their warning
  // level. Where several report the same aircraft, the sender that was heard first counts.
  ISensor::WarningLevel join(Traffic_Data& traffic, std::uint64_t now);

 private:
  void forgetSilentOnes(std::uint64_t now);

  struct Sender {
    SocketAddress address;
    std::map<std::uint32_t, TrafficElement> targets;
    ISensor::WarningLevel warning;
    std::uint64_t lastArrival;
  };

  const std::uint64_t longestPause;
  std::vector<Sender> senders;
};
