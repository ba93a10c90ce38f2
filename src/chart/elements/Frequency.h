#pragma once

#include <map>
#include <string>
#include <vector>

// 118.325 MHz is 118 and 325.
struct Frequency {
  int mhz = 0;
  int khz = 0;

  // As in "118.025".
  std::string toString() const {
    const std::string digits = std::to_string(khz);
    return std::to_string(mhz) + "." + std::string(digits.size() < 3 ? 3 - digits.size() : 0, '0') + digits;
  }
  bool operator==(const Frequency&) const = default;
};

// Frequencies by what they are for, as in "TWR". A group that tells all in its name, such as "TACAN: 84X",
// holds a single frequency of 0.
using FrequencyGroups = std::map<std::string, std::vector<Frequency>>;
