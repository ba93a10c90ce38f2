#pragma once

#include <cstddef>
#include <memory>
#include <span>
#include <vector>

#include "protocols/gdl90/IGDL90Message.h"

// Finds the frames in the bytes of one GDL90 receiver. A broken frame is dropped and costs no later one. Of
// several broken frames in a row, the first is reported on the console's error stream. For one thread at a
// time.
class GDL90Parser {
 public:
  // True when the byte completed a sound frame.
  bool parse(std::byte byte);
  // The completed frame, with both flags and without escapes. Valid until the next byte is parsed.
  std::span<const std::byte> getRawData() const { return std::span(buffer).first(rawDataSize); }
  // The completed frame as a message; never null. Call it before the next byte is parsed.
  std::unique_ptr<IGDL90Message> createParsedMessage() const;

 private:
  static constexpr std::size_t longestFrame = 65536;

  void openFrame();
  void store(std::byte byte);
  bool closeFrame();
  bool isFirstFaultOfRow();

  std::vector<std::byte> buffer = std::vector<std::byte>(longestFrame);
  std::size_t length = 0;  // of the frame in progress; 0 while a flag is awaited
  std::size_t rawDataSize = 0;
  bool isEscapePending = false;
  std::size_t escapedFlag = 0;  // the place of the latest flag that followed an escape; 0 without one
  int framesToEndOfFaults = 0;
};
