#pragma once

#include <cstddef>
#include <cstdint>
#include <fstream>
#include <string>
#include <vector>

#include "sensors/log/LogFormat.h"
#include "sensors/log/LogIndex.h"

struct LogRecord {
  LogRecordHeader header;
  std::vector<std::byte> image;

  std::size_t getSize() const { return sizeof header + image.size(); }
};

// A sensor log, opened for reading. What it says about itself is checked against its size.
class LogReader {
 public:
  explicit LogReader(const std::string& path);

  bool isOpen() const { return file.is_open(); }
  int getVersion() const { return header.version; }
  // Whether it can be read here.
  bool isSupported() const;
  bool hasIndex() const { return header.indexOffset != 0; }
  // Empty without a sound one.
  LogIndex readIndex();
  // Looks through all records. Slow, but it also finds those of a file that was cut off.
  LogIndex calculateIndex();

  // False when no whole record stands there.
  bool read(std::uint64_t position, LogRecord& record);

 private:
  std::uint64_t getFirstPosition() const;

  std::ifstream file;
  LogHeader header;
  std::uint64_t size = 0;
  std::uint64_t recordsEnd = 0;
  std::uint64_t nextPosition = 0;  // where the file stands; 0 when that isn't known
};
