#pragma once

#include <cstdint>
#include <fstream>
#include <span>
#include <string>
#include <vector>

// Reads a large file in order through a window: its reader takes bytes straight from there.
class PartialFile {
 public:
  // The window is refilled when at most `refillThreshold` bytes in it are unread.
  PartialFile(const std::string& path, std::uint32_t windowSize, std::uint64_t refillThreshold);

  // Call it before each record: more than the threshold, or all that is left of the file, can be read then.
  void update();
  // What can be read now.
  std::span<const char> unread() const { return {window.data() + position, filled - position}; }
  // Steps over bytes that have been read; never beyond the window.
  void advance(std::size_t count);

  // False for a file that can't be read.
  bool good() const { return stream.good(); }
  bool finished() const { return position >= filled; }
  // Of the next unread byte.
  std::uint64_t getOffsetInFile() const { return fileOffset + position - filled; }

 private:
  std::ifstream stream;
  std::vector<char> window;
  std::uint64_t refillThreshold, fileSize = 0;
  std::uint64_t fileOffset = 0;  // behind the window's last byte
  std::size_t position = 0, filled = 0;
};
