/*
 * Builds a log's header and records as raw bytes, and moves such bytes to and from files. The
 * header ends with a list of the type numbers 0 to 20, after their count.
 */
#include "support/SensorLog.h"

#include "support/TempFolder.h"

Bytes logHeader(int version, int indexOffset) {
  Bytes header = image(version, indexOffset, 21);
  for (int type = 0; type < 21; ++type) header = header + image(type);
  return header;
}

// The size counts the payload alone, so it is 0 for an empty one.
Bytes logRecord(unsigned time, int type, const Bytes& payload) {
  return image(time, type, int(payload.size())) + payload;
}

Bytes readBytes(const std::string& path) {
  const std::string content = readFile(path);
  return Bytes() + std::as_bytes(std::span(content));
}

void writeBytes(const std::string& path, const Bytes& content) {
  writeFile(path, std::string(reinterpret_cast<const char*>(content.data()), content.size()));
}
