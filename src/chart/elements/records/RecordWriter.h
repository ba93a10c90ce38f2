/*
 * Appends values to a binary stream as their raw bytes, without padding or separators. The layout
 * calls match those of RecordReader, so one template in an element can serve both directions.
 * Stream errors aren't reported here; they stay in the state of the caller's stream.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <ostream>
#include <string>
#include <type_traits>
#include <vector>

#include "chart/elements/IChartElement.h"

// Writes the packed values of a record. The operations are those of RecordReader.
class RecordWriter {
 public:
  // The type goes first, as 32 bits, ahead of all fields.
  RecordWriter(std::ostream& file, IChartElement::Type type) : file(file) { field(std::int32_t(type)); }

  template <class... Fields>
  void fields(const Fields&... each) {
    (field(each), ...);
  }
  template <class Stored, class Field>
  void storedAs(const Field& value) {
    field(Stored(value));
  }
  void latitudeFirst(const ChartPosition& position) { fields(position.latitude, position.longitude); }
  void longitudeFirst(const ChartPosition& position) { fields(position.longitude, position.latitude); }
  template <class Value>
  void flagged(const std::optional<Value>& value) {
    // An absent value is written as a default one with a false flag, so the record keeps its
    // length either way.
    fields(value.value_or(Value()), value.has_value());
  }
  template <class Stored, class Number>
  void unless(Stored none, const std::optional<Number>& value) {
    field(value ? Stored(*value) : none);
  }
  // The least size matters only to the reader's check of the count; it is taken here so that the
  // same call compiles for both.
  template <class Items, class Layout>
  void list(const Items& items, std::size_t /*leastItemSize*/, Layout layOutItem) {
    field(std::int32_t(items.size()));
    for (const auto& item : items) layOutItem(item);
  }
  void positions(const std::vector<ChartPosition>& line) {
    list(line, 0, [this](const ChartPosition& position) { longitudeFirst(position); });
  }

 private:
  template <class Field>
  void field(const Field& value) {
    static_assert(std::is_arithmetic_v<Field> || std::is_enum_v<Field>);
    file.write(reinterpret_cast<const char*>(&value), sizeof(value));
  }
  // Lets flagged() write a position in the order in which the reader's flagged() expects it.
  void field(const ChartPosition& position) { longitudeFirst(position); }
  void field(const std::string& text) {
    field(std::int32_t(text.size()));
    file.write(text.data(), std::streamsize(text.size()));
  }

  std::ostream& file;
};
