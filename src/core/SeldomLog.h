#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "core/time/Timing.h"

// For a fault that may come with every datagram, so that the disk doesn't fill: the same text is written once
// in a row, which ends after ten seconds without a fault. Another text has to wait as long for its turn.
class SeldomLog {
 public:
  // True when it was written. The time is that of the program's clock.
  bool write(const std::string& text, std::uint64_t milliseconds = getMilliSecs());

 private:
  std::optional<std::uint64_t> lastFault;
  std::uint64_t lastWritten = 0;
  std::string lastText;
};
