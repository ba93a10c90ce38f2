#pragma once

#include <cstdint>
#include <cstring>
#include <string>

#include "core/files/PartialFile.h"

// Reads the packed values of a file that may be large, and damaged. From the first fault on all reads as 0,
// and isSound() is false; so it is for a file that can't be opened.
class BinaryFile {
 public:
  explicit BinaryFile(const std::string& path);

  bool isOpen() const { return opened; }
  bool isSound() const { return sound; }
  // Whether reading can go on.
  bool hasMore() const { return sound && getBytesLeft() > 0; }
  void markDamaged() { sound = false; }

  template <class Value>
  Value read() {
    Value value{};
    window.update();
    sound = sound && window.unread().size() >= sizeof(value);
    if (!sound) return value;
    std::memcpy(&value, window.unread().data(), sizeof(value));
    window.advance(sizeof(value));
    return value;
  }
  // How many items follow. A count is a fault when the rest of the file is too short for so many items of the
  // least size.
  std::size_t readCount(std::size_t leastItemSize);

 private:
  std::uint64_t getBytesLeft() const { return size - window.getOffsetInFile(); }

  PartialFile window;
  std::uint64_t size = 0;
  bool opened, sound;
};

// Appends the value in the form in which BinaryFile reads it.
template <class Value>
void appendBinary(std::string& bytes, const Value& value) {
  bytes.append(reinterpret_cast<const char*>(&value), sizeof(value));
}
