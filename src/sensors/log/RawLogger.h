#pragma once

#include <cstddef>
#include <cstdint>
#include <fstream>
#include <span>
#include <string>

// Records blocks of bytes with their times, for example what a device sends.
class RawLogger {
 public:
  RawLogger(const std::string& dataPath, const std::string& indexPath);
  void log(std::span<const std::byte> block, std::uint32_t time);

 private:
  std::ofstream data, index;
};
