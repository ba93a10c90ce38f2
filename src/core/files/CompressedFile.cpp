#include "core/files/CompressedFile.h"

#include <zlib.h>

#include <bit>
#include <cstdint>
#include <istream>
#include <limits>
#include <ostream>

static_assert(std::endian::native == std::endian::little, "the length is written as it lies in memory");

using Length = std::int32_t;
static constexpr size_t pieceSize = 256 * 1024;

bool compressBufferToFile(std::ostream& file, std::span<const unsigned char> buffer) {
  z_stream stream{};
  if (buffer.size() > std::numeric_limits<Length>::max() || deflateInit(&stream, Z_BEST_COMPRESSION) != Z_OK)
    return false;
  const auto length = Length(buffer.size());
  file.write(reinterpret_cast<const char*>(&length), sizeof length);

  stream.next_in = const_cast<unsigned char*>(buffer.data());  // zlib only reads it
  stream.avail_in = unsigned(buffer.size());
  std::vector<unsigned char> piece(pieceSize);
  int result = Z_OK;
  while (result == Z_OK) {
    stream.next_out = piece.data();
    stream.avail_out = unsigned(piece.size());
    result = deflate(&stream, Z_FINISH);
    file.write(reinterpret_cast<const char*>(piece.data()), stream.next_out - piece.data());
  }
  deflateEnd(&stream);
  return result == Z_STREAM_END && file.good();
}

std::vector<unsigned char> compressedFileToBuffer(std::istream& file) {
  Length length = 0;
  file.read(reinterpret_cast<char*>(&length), sizeof length);
  z_stream stream{};
  if (!file || length <= 0 || inflateInit(&stream) != Z_OK) return {};

  // The buffer grows with the bytes that are unpacked, since a broken file may claim gigabytes. Room for one
  // byte more than the stored length shows whether the stream holds more than that.
  const size_t largest = size_t(length) + 1;
  std::vector<unsigned char> piece(pieceSize), buffer;
  int result = Z_OK;
  while (result == Z_OK) {
    if (stream.avail_in == 0) {
      file.read(reinterpret_cast<char*>(piece.data()), std::streamsize(piece.size()));
      stream.next_in = piece.data();
      stream.avail_in = unsigned(file.gcount());
    }
    buffer.resize(std::min(largest, stream.total_out + pieceSize));
    stream.next_out = buffer.data() + stream.total_out;
    stream.avail_out = unsigned(buffer.size() - stream.total_out);
    result = inflate(&stream, Z_SYNC_FLUSH);
  }
  inflateEnd(&stream);
  // Z_BUF_ERROR says that no progress is possible: so a stream without an end block ends.
  const bool isSound = result == Z_STREAM_END || result == Z_BUF_ERROR;
  if (!isSound || stream.total_out != size_t(length)) return {};
  buffer.resize(length);
  return buffer;
}
