#pragma once

#include <cstdint>
#include <optional>
#include <string>

// For a fault that may come with every datagram: writes a line now and then, so that the disk doesn't fill.
class SeldomLog {
 public:
  void write(const std::string& text);

 private:
  std::optional<std::uint64_t> lastWritten;  // by the program's clock
};
