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
  // Stands at the first block.
  RawPlayer(const std::string& dataPath, const std::string& indexPath);
  // Moves on to the next block once it is due, and returns it; else null. Valid until the next call.
  const std::vector<std::byte>* read();
  // Stands at the block there, a fraction of the recording from 0 to 1.
  void setPlayPosition(float fraction);

 private:
  void moveTo(std::size_t block);
  void readCurrentBlock();

  std::ifstream data;
  std::uint64_t dataSize = 0;
  std::vector<RawBlock> blocks;
  std::size_t current = 0;
  std::uint32_t arrival = 0;  // at the current block, by the program's clock
  std::vector<std::byte> buffer;
};
