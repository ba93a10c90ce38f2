/*
 * Writes blocks back to back into a data file, and for each a RawBlock into an index file, from
 * which RawPlayer separates them again.
 */
#include "sensors/log/RawLogger.h"

#include <cstdio>

#include "sensors/log/LogFormat.h"
#include "sensors/log/RawPlayer.h"

RawLogger::RawLogger(const std::string& dataPath, const std::string& indexPath)
    : data(dataPath, std::ios::binary), index(indexPath, std::ios::binary) {
  std::printf("Logging Raw Data: %s %s\n", dataPath.c_str(), indexPath.c_str());
}

void RawLogger::log(std::span<const std::byte> block, std::uint32_t time) {
  // Asked before the block is written, `tellp` gives its start: blocks of 10 and 5 bytes get
  // positions 0 and 10.
  writeValue(index, RawBlock{std::int32_t(data.tellp()), time, std::int32_t(block.size())});
  data.write(reinterpret_cast<const char*>(block.data()), std::streamsize(block.size()));
}
