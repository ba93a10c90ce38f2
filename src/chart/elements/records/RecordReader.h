#pragma once

#include <bit>
#include <cstddef>
#include <cstdint>
#include <cstring>
#include <optional>
#include <span>
#include <string>
#include <type_traits>
#include <vector>

#include "core/math/ChartPosition.h"

static_assert(std::endian::native == std::endian::little, "the chart files are little-endian");

// Reads the packed values of a record that may be damaged. It never reads past the end: from the first fault
// on, all reads as 0 or empty, and isSound() is false.
//
// RecordWriter has the same operations, so that an element states its layout once, for both.
class RecordReader {
 public:
  explicit RecordReader(std::span<const std::byte> record) : rest(record) {}

  bool isSound() const { return sound; }
  std::size_t left() const { return rest.size(); }

  template <class Number>
  Number read() {
    static_assert(std::is_arithmetic_v<Number> && !std::is_same_v<Number, bool>);
    Number number = 0;
    const std::span<const std::byte> bytes = take(sizeof(number));
    if (!bytes.empty()) std::memcpy(&number, bytes.data(), sizeof(number));
    return number;
  }
  // How many items follow. A count is a fault when the rest is too short for so many items of the least size.
  std::size_t readCount(std::size_t leastItemSize);

  // Numbers, enumerations, flags and counted strings, each in the size of its type.
  template <class... Fields>
  void fields(Fields&... each) {
    (field(each), ...);
  }
  template <class Stored, class Field>
  void storedAs(Field& value) {
    value = Field(read<Stored>());
  }
  // A position that isn't on earth is a fault.
  void latitudeFirst(ChartPosition& position);
  void longitudeFirst(ChartPosition& position);
  // A value, and then a flag that tells whether it counts.
  template <class Number>
  void flagged(std::optional<Number>& value) {
    const Number number = read<Number>();
    value = read<std::uint8_t>() ? std::optional(number) : std::nullopt;
  }
  void flagged(std::optional<ChartPosition>& position);
  // A value with one number that stands for none.
  template <class Stored, class Number>
  void unless(Stored none, std::optional<Number>& value) {
    const Stored number = read<Stored>();
    value = number == none ? std::nullopt : std::optional<Number>(number);
  }
  // A count, and then so many items.
  template <class Item, class Layout>
  void list(std::vector<Item>& items, std::size_t leastItemSize, Layout layOutItem) {
    items.assign(readCount(leastItemSize), Item());
    for (Item& item : items) layOutItem(item);
  }
  void positions(std::vector<ChartPosition>& line);

 private:
  template <class Field>
  void field(Field& value) {
    if constexpr (std::is_enum_v<Field>)
      storedAs<std::underlying_type_t<Field>>(value);
    else
      value = read<Field>();
  }
  void field(bool& flag) { flag = read<std::uint8_t>() != 0; }
  void field(std::string& text);
  void check(const ChartPosition& position);
  std::span<const std::byte> take(std::size_t size);
  void fail();

  std::span<const std::byte> rest;
  bool sound = true;
};
