/*
 * Opens a sensor log and reads single records by their position, within bounds that the
 * constructor settles from the header. Records end at `recordsEnd`, and an index fills the rest up
 * to `size`. `calculateIndex` steps from record to record with `read`, while `readIndex` passes
 * the tail to LogIndex. Both share one stream, whose place `nextPosition` remembers.
 */
#include "sensors/log/LogReader.h"

LogReader::LogReader(const std::string& path) : file(path, std::ios::binary | std::ios::ate) {
  if (!file) return;
  size = recordsEnd = file.tellg();
  file.seekg(0);
  if (!readValue(file, header)) header = {};
  // Taken as unsigned, a negative offset becomes a huge one and is cut down to the file size,
  // which leaves no bytes for an index.
  if (hasIndex()) recordsEnd = std::min<std::uint64_t>(size, std::uint32_t(header.indexOffset));
}

bool LogReader::isSupported() const {
  return (header.version == 0 || header.version == 1) && getFirstPosition() <= size;
}

LogIndex LogReader::readIndex() {
  if (!hasIndex() || !isSupported()) return {};
  // The stream is about to leave the records, so the next `read` has to seek.
  nextPosition = 0;
  file.clear();
  file.seekg(std::streamoff(recordsEnd));
  return LogIndex::read(file, size - recordsEnd);
}

LogIndex LogReader::calculateIndex() {
  LogIndex index;
  LogRecord record;
  if (!isSupported()) return index;
  for (auto position = getFirstPosition(); read(position, record); position += record.getSize())
    index.add(record.header.time, std::uint32_t(position), record.header.type, record.image);
  return index;
}

std::uint64_t LogReader::getFirstPosition() const {
  // The header's 12 bytes and 4 for each type number: 10 types put the first record at 52.
  return sizeof header + std::uint64_t(std::uint32_t(header.typeCount)) * sizeof(std::int32_t);
}

bool LogReader::read(std::uint64_t position, LogRecord& record) {
  if (position != nextPosition) {
    file.clear();
    file.seekg(std::streamoff(position));
  }
  // Stays 0 on every early return, so that the next call seeks and clears the stream's error
  // state.
  nextPosition = 0;
  const std::uint64_t imagePosition = position + sizeof record.header;
  if (imagePosition > recordsEnd || !readValue(file, record.header)) return false;
  const std::int32_t length = record.header.length;
  // The check above ensures that `imagePosition` isn't behind `recordsEnd`; otherwise this
  // unsigned subtraction would wrap around.
  if (length < 0 || std::uint64_t(length) > recordsEnd - imagePosition) return false;

  record.image.resize(length);
  if (!file.read(reinterpret_cast<char*>(record.image.data()), length)) return false;
  nextPosition = imagePosition + length;
  return true;
}
