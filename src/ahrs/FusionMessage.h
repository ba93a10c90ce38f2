#pragma once

#include <string>

// What a fusion has to tell the pilot; nothing while the text is empty.
struct FusionMessage {
  // Adds the other message's lines that this one doesn't have yet. It then lasts as long as the longer of the
  // two.
  void add(const FusionMessage& other);

  std::string text;      // UTF-8
  int milliseconds = 0;  // negative: the message stays until it is replaced
  bool isWarning = false;
};
