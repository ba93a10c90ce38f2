/*
 * Builds, stores and reloads the table that tells where each record of a log begins and when it
 * was made. `add` collects the entries in memory, `appendTo` writes both lists behind the records
 * and sets the header's offset last, and `read` takes the lists back in the same order.
 * `calculateLogIndex` supplies a log that has no index with one, by letting a LogReader walk
 * through its records.
 */
#include "sensors/log/LogIndex.h"

#include <cstdio>
#include <filesystem>
#include <fstream>

#include "sensors/data/Attitude_Data.h"
#include "sensors/log/LogFormat.h"
#include "sensors/log/LogReader.h"

namespace {

bool isReset(int type, std::span<const std::byte> image) {
  if (type != ISensorData::ATTITUDE) return false;
  Attitude_Data attitude;
  return attitude.deserialize(image) && attitude.reset > Attitude_Data::NO_RESET;
}

template <class Value>
void writeList(std::ostream& file, const std::vector<Value>& values) {
  // The elements follow the count as raw memory, so the layout of `Entry` is part of the file
  // format.
  writeValue(file, std::int32_t(values.size()));
  file.write(reinterpret_cast<const char*>(values.data()), std::streamsize(values.size() * sizeof(Value)));
}

// Reads a list, and subtracts its size from `left`, the number of bytes that are left in the file.
template <class Value>
bool readList(std::istream& file, std::uint64_t& left, std::vector<Value>& values) {
  std::int32_t count = 0;
  if (left < sizeof count || !readValue(file, count)) return false;
  left -= sizeof count;
  // Checked before `resize`, so that a damaged count can't demand a huge allocation. With 16 bytes
  // left and entries of 8 bytes, a count of 2 passes and 3 is refused.
  if (count < 0 || std::uint64_t(count) > left / sizeof(Value)) return false;
  left -= count * sizeof(Value);
  values.resize(count);
  return bool(file.read(reinterpret_cast<char*>(values.data()), std::streamsize(count * sizeof(Value))));
}

}  // namespace

void LogIndex::add(std::uint32_t time, std::uint32_t position, int type, std::span<const std::byte> image) {
  // Times are kept relative to the first record: clock times 5000 and 5040 become 0 and 40. The
  // unsigned subtraction stays right when the clock wraps around once.
  if (entries.empty()) firstTime = time;
  // Must come before `push_back`: the size is then the number of this very record, counted from 0.
  if (isReset(type, image)) resetMarks.push_back(std::int32_t(entries.size()));
  entries.push_back({time - firstTime, position});
}

bool LogIndex::appendTo(const std::string& path) const {
  std::error_code ignored;
  std::fstream file(path, std::ios::in | std::ios::out | std::ios::binary | std::ios::ate);
  // Opened at its end, the file tells its old size here, which is where the index begins; -1 when
  // it couldn't be opened.
  const std::streamoff size = file.tellp();
  writeList(file, entries);
  writeList(file, resetMarks);
  // If a list couldn't be written, the stream is in a failed state by now, `seekp` fails too, and
  // the offset is left alone.
  file.flush();
  // Only the offset in the header makes the index valid.
  if (file.seekp(offsetof(LogHeader, indexOffset))) writeValue(file, std::int32_t(size));
  file.close();
  // Cuts a partly written index off again, so that the file ends with its records as before.
  if (!file && size >= 0) std::filesystem::resize_file(path, size, ignored);
  return bool(file);
}

LogIndex LogIndex::read(std::istream& file, std::uint64_t size) {
  LogIndex index;
  const bool fits = readList(file, size, index.entries) && readList(file, size, index.resetMarks);
  return fits ? index : LogIndex();
}

void calculateLogIndex(const std::string& path) {
  LogReader log(path);
  if (!log.isOpen()) {
    std::printf("Error: Unable to open LogFile: %s\n", path.c_str());
  } else if (!log.isSupported()) {
    std::printf("Error: LogFileVersion %i not supported.\n", log.getVersion());
  } else if (log.hasIndex()) {
    std::puts("Error: Index already calculated.");
  } else {
    log.calculateIndex().appendTo(path);
  }
}
