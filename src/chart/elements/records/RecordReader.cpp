/*
 * Takes values off the front of a span that shrinks with each read. A fault empties the span, so
 * later reads fail in take() as well and callers need to ask isSound() only once, at the end.
 */
#include "chart/elements/records/RecordReader.h"

#include "chart/elements/records/OnEarth.h"

std::size_t RecordReader::readCount(std::size_t leastItemSize) {
  const std::int32_t count = read<std::int32_t>();
  // Dividing avoids an overflowing product: with 40 bytes left and items of 16, a count of 2
  // passes and 3 fails. The least size must not be 0.
  if (count >= 0 && std::size_t(count) <= left() / leastItemSize) return std::size_t(count);
  fail();
  return 0;
}

void RecordReader::latitudeFirst(ChartPosition& position) {
  fields(position.latitude, position.longitude);
  check(position);
}

void RecordReader::longitudeFirst(ChartPosition& position) {
  fields(position.longitude, position.latitude);
  check(position);
}

void RecordReader::flagged(std::optional<ChartPosition>& position) {
  ChartPosition stored;
  bool counts = false;
  fields(stored.longitude, stored.latitude, counts);
  position.reset();
  // Coordinates whose flag is 0 aren't checked, so they may hold anything.
  if (counts) check(position.emplace(stored));
}

void RecordReader::positions(std::vector<ChartPosition>& line) {
  list(line, 2 * sizeof(double), [this](ChartPosition& position) { longitudeFirst(position); });
}

void RecordReader::field(std::string& text) {
  const std::span<const std::byte> bytes = take(readCount(1));
  text.assign(reinterpret_cast<const char*>(bytes.data()), bytes.size());
}

void RecordReader::check(const ChartPosition& position) {
  if (!isOnEarth(position)) fail();
}

std::span<const std::byte> RecordReader::take(std::size_t size) {
  if (size > left()) {
    fail();
    return rest;
  }
  const std::span<const std::byte> bytes = rest.first(size);
  rest = rest.subspan(size);
  return bytes;
}

void RecordReader::fail() {
  sound = false;
  rest = rest.first(0);
}
