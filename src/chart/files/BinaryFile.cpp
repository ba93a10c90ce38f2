/*
 * Opens a file behind a 64 KiB window and checks stored counts against the bytes left.
 */
#include "chart/files/BinaryFile.h"

#include <filesystem>

static constexpr std::uint32_t windowSize = 64 * 1024, largestValue = 8;

BinaryFile::BinaryFile(const std::string& path) : window(path, windowSize, largestValue) {
  std::error_code failure;
  size = std::filesystem::file_size(path, failure);
  opened = sound = window.good() && !failure;
}

std::size_t BinaryFile::readCount(std::size_t leastItemSize) {
  const auto count = read<std::int32_t>();
  // The product has 64 bits, so a large count can't wrap round and pass.
  sound = sound && count >= 0 && std::uint64_t(count) * leastItemSize <= getBytesLeft();
  return sound ? std::size_t(count) : 0;
}
