#pragma once

#include <cstdint>
#include <fstream>
#include <string>

#include "sensors/ISensorData.h"
#include "sensors/log/LogIndex.h"

// A sensor log that is being recorded. Its end writes the index.
class LogWriter {
 public:
  // Starts a new file. When one of that name exists, the new one gets a number.
  explicit LogWriter(const std::string& wantedPath);
  ~LogWriter();
  LogWriter(const LogWriter&) = delete;
  LogWriter& operator=(const LogWriter&) = delete;

  const std::string& getPath() const { return path; }
  // False as soon as something couldn't be written, for example on a full disk.
  bool isGood() const { return bool(file); }
  void write(std::uint32_t time, ISensorData& record);

 private:
  const std::string path;
  std::ofstream file;
  std::uint64_t position = 0;
  LogIndex index;
};
