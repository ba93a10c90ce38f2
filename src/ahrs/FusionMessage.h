#pragma once

#include <string>

// What a fusion has to tell the pilot; nothing while the text is empty.
struct FusionMessage {
  // Gains the lines that it doesn't have yet, and lasts as long as the longer of the two.
  void add(const FusionMessage& other);

  std::string text;      // UTF-8
  int milliseconds = 0;  // negative: until it is replaced
  bool isWarning = false;
};
