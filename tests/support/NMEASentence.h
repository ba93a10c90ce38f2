#pragma once

#include <cstdio>
#include <string>

// The sentence as a device sends it: with "$", checksum and line end.
inline std::string nmeaSentence(const std::string& text) {
  unsigned char checksum = 0;
  for (const char character : text) checksum ^= character;
  char end[8];
  std::snprintf(end, sizeof end, "*%02X\r\n", checksum);
  return "$" + text + end;
}
