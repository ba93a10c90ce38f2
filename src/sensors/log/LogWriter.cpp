/*
 * Records sensor data into a new log and holds the index in memory until the recording ends. The
 * constructor claims an unused name and writes the header with the type numbers, `write` enters
 * each record in the index and then in the file, and the destructor finishes the file before it
 * appends the index. `position` counts the bytes handed over, so all output must go through `add`,
 * or the index would point to wrong places.
 */
#include "sensors/log/LogWriter.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>

#include "core/text/Strings.h"
#include "sensors/log/LogFormat.h"

static std::string createNewFile(const std::string& wantedPath) {
  const std::string name = stripExtension(wantedPath), extension = wantedPath.substr(name.size());
  std::string path = wantedPath;
  for (int number = 2;; ++number) {
    // O_EXCL makes the test for an existing file and the creation one step, so two programs can't
    // claim the same name. After flight.log comes flight-2.log.
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0666);
    if (file >= 0) close(file);
    // Another error, such as a missing folder, would return with each number, so the search ends
    // there.
    if (file >= 0 || errno != EEXIST) return path;
    path = name + "-" + std::to_string(number) + extension;
  }
}

template <class Value>
static std::span<const std::byte> bytesOf(const Value& value) {
  return std::as_bytes(std::span(&value, 1));
}

LogWriter::LogWriter(const std::string& wantedPath) : path(createNewFile(wantedPath)), file(path) {
  add(bytesOf(LogHeader{.typeCount = ISensorData::TYPE_COUNT}));
  for (std::int32_t type = 0; type < ISensorData::TYPE_COUNT; ++type) add(bytesOf(type));
}

LogWriter::~LogWriter() {
  // `appendTo` opens the file by its path and takes its size as the index offset, so the records
  // must be complete first.
  file.finish();
  if (!isGood()) return;  // a replay then looks for the records that are there
  std::puts("Writing Logfile index...");
  if (index.appendTo(path)) std::puts("Complete");
}

void LogWriter::write(std::uint32_t time, ISensorData& record) {
  const std::span<const std::byte> image = record.serialize();
  const LogRecordHeader header{time, record.getType(), std::int32_t(image.size())};
  // Once set, this stays set: later records are dropped even if they would fit, so the log ends
  // without gaps.
  isFull |= position + sizeof header + image.size() > INT32_MAX;  // the index can't point farther
  if (!isGood()) return;
  // Comes before `add` moves `position` on, so that the entry points to the record's header.
  index.add(time, std::uint32_t(position), header.type, image);
  add(bytesOf(header));
  add(image);
}

void LogWriter::add(std::span<const std::byte> bytes) {
  file.append(bytes);
  position += bytes.size();
}
