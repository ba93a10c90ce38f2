/*
 * Replays recorded blocks in an endless loop. The constructor loads the whole index into memory,
 * and `read` is polled: it compares the time since arriving at the current block with the recorded
 * distance to the next one. Block contents are fetched from the data file only when due.
 */
#include "sensors/log/RawPlayer.h"

#include <algorithm>

#include "core/time/Timing.h"
#include "sensors/log/LogFormat.h"

RawPlayer::RawPlayer(const std::string& dataPath, const std::string& indexPath)
    : data(dataPath, std::ios::binary | std::ios::ate) {
  if (data) dataSize = data.tellg();
  std::ifstream index(indexPath, std::ios::binary);
  for (RawBlock block; readValue(index, block);) blocks.push_back(block);
  moveTo(0);
}

const std::vector<std::byte>* RawPlayer::read() {
  if (blocks.empty()) return nullptr;
  // Behind the last block the first is due at once, as no recorded distance leads back to it.
  // Otherwise blocks recorded at 1000 and 1040 ms are played 40 ms apart.
  const std::size_t next = (current + 1) % blocks.size();
  const bool isDue = next == 0 || TimeDiff(std::uint32_t(getMilliSecs()), arrival) >=
                                      TimeDiff(blocks[next].time, blocks[current].time);
  if (!isDue) return nullptr;
  moveTo(next);
  readCurrentBlock();
  return &buffer;
}

void RawPlayer::setPlayPosition(float fraction) {
  // Adding 0.5 rounds to the nearest block: with 11 blocks, 0.26 gives 3.1 and so block 3.
  if (!blocks.empty()) moveTo(std::size_t(0.5 + double(blocks.size() - 1) * std::clamp(fraction, 0.f, 1.f)));
}

void RawPlayer::moveTo(std::size_t block) {
  current = block;
  // Restarted on jumps too, so that the wait counts from the new block.
  arrival = std::uint32_t(getMilliSecs());
}

// A block that the data file doesn't hold is empty.
void RawPlayer::readCurrentBlock() {
  const auto [position, time, length] = blocks[current];
  const bool isThere = position >= 0 && length >= 0 && std::uint64_t(position) + length <= dataSize;
  buffer.resize(isThere ? length : 0);
  // A failed seek or read leaves an error state that would make all later reads fail.
  data.clear();
  data.seekg(position);
  data.read(reinterpret_cast<char*>(buffer.data()), std::streamsize(buffer.size()));
}
