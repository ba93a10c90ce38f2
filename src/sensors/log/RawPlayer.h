#pragma once

#include <cstddef>
#include <cstdint>
#include <fstream>
#include <string>
#include <vector>

// An entry of the index file.
struct RawBlock {
  std::int32_t position = 0;  // in the data file
  std::uint32_t time = 0;     // milliseconds
  std::int32_t length = 0;
};

// Plays what a RawLogger has recorded, at the pace in which it came, again and again.
class RawPlayer {
 public:
  RawPlayer(const std::string& dataPath, const std::string& indexPath);
  // The block that has become due, valid until the next call; null when none has.
  const std::vector<std::byte>* read();
  // A fraction of the recording, 0 to 1. The next block is the one after it.
  void setPlayPosition(float position);

 private:
  void start(std::size_t number);

  std::ifstream data;
  std::uint64_t dataSize = 0;
  std::vector<RawBlock> blocks;
  std::size_t current = 0;
  std::uint64_t startTime = 0;  // of the current block, by the program's clock
  std::vector<std::byte> buffer;
};
