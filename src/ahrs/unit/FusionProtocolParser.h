#pragma once

#include <string>

#include "ahrs/unit/UnitFrame.h"
#include "core/SeldomLog.h"

// Cuts the sensor unit's frames out of its datagrams; a frame may begin and end anywhere in them. The parser
// looks at no byte more than a few times, and keeps at most 2 MiB.
class FusionProtocolParser {
 public:
  void parse(std::span<const std::byte> chunk);

  // The frames with the right checksum, oldest first. The parser's owner takes them out.
  std::vector<UnitFrame> frames;

 private:
  void processData();
  void takeFrame(std::string_view content);

  std::string buffer;        // begins with a start marker, or may be the beginning of one
  std::size_t searched = 0;  // no end marker begins before this place of the buffer
  SeldomLog damageLog;
};
