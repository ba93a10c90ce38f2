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

// A sensor log, opened for reading. The lengths and offsets in the file are checked against its size.
class LogReader {
 public:
  explicit LogReader(const std::string& path);

  bool isOpen() const { return file.is_open(); }
  int getVersion() const { return header.version; }
  // Whether this program can read the file's version.
  bool isSupported() const;
  bool hasIndex() const { return header.indexOffset != 0; }
  // Empty when the log has no index, or a damaged one.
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
