/*
 * Turns hexadecimal text into bytes and joins byte sequences.
 */
#include "support/Bytes.h"

Bytes bytes(const std::string& hex) {
  Bytes result;
  // Reads two digits at a time: "0A ff" gives 10 and 255.
  for (std::size_t at = hex.find_first_not_of(' '); at < hex.size(); at = hex.find_first_not_of(' ', at + 2))
    result.push_back(std::byte(std::stoi(hex.substr(at, 2), nullptr, 16)));
  return result;
}

Bytes operator+(const Bytes& first, std::span<const std::byte> second) {
  Bytes result = first;
  result.insert(result.end(), second.begin(), second.end());
  return result;
}
