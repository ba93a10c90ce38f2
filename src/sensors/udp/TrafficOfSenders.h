#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "net/IPAddress.h"
#include "sensors/ISensor.h"
#include "sensors/data/TrafficElement.h"

class Traffic_Data;

// Traffic is no single value: each device sees other aircraft. So those of all senders count together, and
// one that has fallen silent takes its own away with it. Times are milliseconds of the program's clock.
class TrafficOfSenders {
 public:
  // A sender that was silent for so long doesn't count.
  explicit TrafficOfSenders(std::uint64_t longestPause) : longestPause(longestPause) {}

  // In place of what that sender has told before.
  void take(const IPAddress& from, const Traffic_Data& traffic, ISensor::WarningLevel warning,
            std::uint64_t now);
  // Gives the record the targets of all whom as much can be trusted as the best of them, and tells how much
  // that is. Of an aircraft that several see, the report of whom we have heard for longest.
  ISensor::WarningLevel join(Traffic_Data& traffic, std::uint64_t now);

 private:
  void forgetSilentOnes(std::uint64_t now);

  struct Sender {
    IPAddress address;
    std::map<std::uint32_t, TrafficElement> targets;
    ISensor::WarningLevel warning;
    std::uint64_t lastArrival;
  };

  const std::uint64_t longestPause;
  std::vector<Sender> senders;
};
