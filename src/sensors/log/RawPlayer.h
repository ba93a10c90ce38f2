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

// Plays what a RawLogger has recorded, at the pace at which it came, again and again.
class RawPlayer {
 public:
  // Begins at the first block.
  RawPlayer(const std::string& dataPath, const std::string& indexPath);
  // Moves on to the next block once it is due, and returns its bytes, which stay valid until the next call.
  // Null while none is due.
  const std::vector<std::byte>* read();
  // Moves to the block at that place of the recording: a fraction from 0 to 1.
  void setPlayPosition(float fraction);

 private:
  void moveTo(std::size_t block);
  void readCurrentBlock();

  std::ifstream data;
  std::uint64_t dataSize = 0;
  std::vector<RawBlock> blocks;
  std::size_t current = 0;
  std::uint32_t arrival = 0;  // when it came to the current block: milliseconds of the program's clock
  std::vector<std::byte> buffer;
};
