/*
 * Writes and finds the elements of a datagram: a header of 15 bytes, then the payload. The
 * checksum in the header adds up all bytes of the element but itself. Writing appends to what the
 * buffer holds; reading shortens the caller's span, so that repeated calls walk through it.
 */
#include "sensors/udp/SDat.h"

#include <algorithm>
#include <array>
#include <numeric>

#include "sensors/data/ByteImage.h"

namespace {

constexpr std::array magic{std::byte('S'), std::byte('D'), std::byte('a'), std::byte('t')};
// Behind 4 bytes of magic, 4 of type and 4 of payload length.
constexpr std::size_t checksumOffset = 12;

// Wraps at 256: 200 + 100 gives 44.
std::uint8_t sumOf(std::span<const std::byte> bytes) {
  return std::accumulate(bytes.begin(), bytes.end(), std::uint8_t(0), [](std::uint8_t sum, std::byte byte) {
    return std::uint8_t(sum + std::uint8_t(byte));
  });
}

std::uint8_t checksumOf(std::span<const std::byte> element) {
  return sumOf(element.first(checksumOffset)) + sumOf(element.subspan(checksumOffset + 1));
}

}  // namespace

void appendSDatElement(std::vector<std::byte>& datagram, const SDatElement& element) {
  const std::size_t begin = datagram.size();
  // This may move the buffer, so the payload must not be a view into it.
  datagram.resize(begin + SDatElement::headerSize + element.payload.size());
  ImageWriter writer(datagram.data() + begin);
  writer.write(magic);
  writer.write(element.type);
  writer.write(std::int32_t(element.payload.size()));
  writer.write(std::uint8_t(0));
  writer.write(element.warning);
  writer.write(element.sequenceNumber);
  writer.writeBytes(element.payload.data(), element.payload.size());
  // Comes last, since the sum needs all other bytes in place.
  datagram[begin + checksumOffset] = std::byte(checksumOf(std::span(datagram).subspan(begin)));
}

std::optional<SDatElement> takeSDatElement(std::span<const std::byte>& datagram) {
  const auto begin = std::search(datagram.begin(), datagram.end(), magic.begin(), magic.end());
  const std::span<const std::byte> found(begin, datagram.end());
  // Emptied first, so that a return without an element leaves nothing to read.
  datagram = {};
  if (found.size() < SDatElement::headerSize) return {};

  SDatElement element;
  std::int32_t length = 0;
  std::uint8_t checksum = 0;
  ImageReader reader(found.subspan(magic.size()));
  reader.read(element.type);
  reader.read(length);
  reader.read(checksum);
  reader.read(element.warning);
  reader.read(element.sequenceNumber);
  if (length < 0 || std::size_t(length) > reader.left()) return {};

  element.payload = reader.readBytes(length);
  const std::size_t size = SDatElement::headerSize + length;
  // A wrong sum doesn't end the reading: the element is marked and still cut off, 25 bytes for a
  // payload of 10, so the next one can be read.
  element.isIntact = checksum == checksumOf(found.first(size));
  datagram = found.subspan(size);
  return element;
}
