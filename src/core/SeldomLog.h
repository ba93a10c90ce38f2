#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "core/time/Timing.h"

// Logs faults that may come with every datagram, without filling the disk. Faults less than ten seconds apart
// form a row. Within a row the same text is written once, and another text at the earliest ten seconds after
// it.
class SeldomLog {
 public:
  // True when the text was written. `milliseconds` is the present time of the program's clock.
  bool write(const std::string& text, std::uint64_t milliseconds = getMilliSecs());

 private:
  std::optional<std::uint64_t> lastFault;
  std::uint64_t lastWritten = 0;
  std::string lastText;
};
