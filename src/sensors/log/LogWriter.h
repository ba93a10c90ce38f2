#pragma once

#include <cstdint>
#include <string>

#include "core/files/BackgroundFile.h"
#include "sensors/ISensorData.h"
#include "sensors/log/LogIndex.h"

// A sensor log that is being recorded. The destructor writes the index.
class LogWriter {
 public:
  // Starts a new file. When one of that name exists, the new one gets a number.
  explicit LogWriter(const std::string& wantedPath);
  ~LogWriter();
  LogWriter(const LogWriter&) = delete;
  LogWriter& operator=(const LogWriter&) = delete;

  const std::string& getPath() const { return path; }
  // False soon after something couldn't be written, for example on a full disk.
  bool isGood() const { return !isFull && file.isGood(); }
  void write(std::uint32_t time, ISensorData& record);

 private:
  void add(std::span<const std::byte> bytes);

  const std::string path;
  BackgroundFile file;
  std::uint64_t position = 0;
  bool isFull = false;
  LogIndex index;
};
