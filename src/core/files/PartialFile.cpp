/*
 * Keeps a sliding window over a file: update fills it, unread shows it, and advance moves the
 * position within it.
 */
#include "core/files/PartialFile.h"

#include <algorithm>

PartialFile::PartialFile(const std::string& path, std::uint32_t windowSize, std::uint64_t refillThreshold)
    : stream(path, std::ios::binary | std::ios::ate), window(windowSize), refillThreshold(refillThreshold) {
  if (!stream) return;
  fileSize = std::uint64_t(stream.tellg());
  stream.seekg(0);
  update();
}

void PartialFile::update() {
  const std::size_t remaining = filled - position;
  if (remaining > refillThreshold || fileOffset >= fileSize || !stream) return;
  // The unread rest moves to the front: with 100 bytes filled and position 90, 10 move and new
  // ones follow.
  std::copy(window.begin() + long(position), window.begin() + long(filled), window.begin());
  // Asking for no more than the file has left keeps eof unset, so good() stays true.
  const std::uint64_t wanted = std::min<std::uint64_t>(window.size() - remaining, fileSize - fileOffset);
  stream.read(window.data() + remaining, std::streamsize(wanted));
  position = 0;
  filled = remaining + std::size_t(stream.gcount());
  fileOffset += std::uint64_t(stream.gcount());
}

void PartialFile::advance(std::size_t count) { position = std::min(position + count, filled); }
