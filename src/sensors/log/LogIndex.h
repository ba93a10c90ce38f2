#pragma once

#include <cstddef>
#include <cstdint>
#include <istream>
#include <span>
#include <string>
#include <vector>

// Where the records of a sensor log begin, and when they were made.
class LogIndex {
 public:
  struct Entry {
    std::uint32_t time = 0;  // milliseconds since the first record
    std::uint32_t position = 0;
  };

  // Adds the next record; `time` is in milliseconds of the recording program's clock.
  void add(std::uint32_t time, std::uint32_t position, int type, std::span<const std::byte> image);

  // Writes the index behind the records of a log that has none. When that fails, the log stays as it was.
  bool appendTo(const std::string& path) const;
  // Reads what `appendTo` wrote; `size` bytes are left in the file. The index is empty when it claims to be
  // longer than that.
  static LogIndex read(std::istream& file, std::uint64_t size);

  std::vector<Entry> entries;
  // The numbers of the records after which readers of the attitude start anew: a replay must not skip them.
  std::vector<std::int32_t> resetMarks;

 private:
  std::uint32_t firstTime = 0;
};

// Writes the missing index of a recording that was cut off.
void calculateLogIndex(const std::string& path);
