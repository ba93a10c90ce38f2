#pragma once

#include <cstdint>
#include <fstream>
#include <span>
#include <string>
#include <vector>

// Reads a large file in order, through a window in memory from which the caller takes the bytes.
class PartialFile {
 public:
  // The window is refilled when at most `refillThreshold` bytes in it are unread.
  PartialFile(const std::string& path, std::uint32_t windowSize, std::uint64_t refillThreshold);

  // Call it before each record. Afterwards the window has more unread bytes than the threshold, or all that
  // the file has left.
  void update();
  // The bytes of the window that haven't been stepped over.
  std::span<const char> unread() const { return {window.data() + position, filled - position}; }
  // Steps over bytes that have been read; never beyond the window.
  void advance(std::size_t count);

  // False for a file that can't be read.
  bool good() const { return stream.good(); }
  bool finished() const { return position >= filled; }
  // The place of the next unread byte in the file.
  std::uint64_t getOffsetInFile() const { return fileOffset + position - filled; }

 private:
  std::ifstream stream;
  std::vector<char> window;
  std::uint64_t refillThreshold, fileSize = 0;
  std::uint64_t fileOffset = 0;  // the place in the file where the window ends
  std::size_t position = 0, filled = 0;
};
