#pragma once

#include <cstdint>
#include <istream>
#include <ostream>
#include <type_traits>

// A sensor log: a header with the numbers of all data types, the records in the order of their times, and an
// index behind them. Other releases read and write it too.
struct LogHeader {
  std::int32_t version = 1;
  std::int32_t indexOffset = 0;  // 0 while the recording goes on, and for good when it was cut off
  std::int32_t typeCount = 0;
};

struct LogRecordHeader {
  std::uint32_t time = 0;  // milliseconds by the recording program's clock
  std::int32_t type = 0;
  std::int32_t length = 0;
};

template <class Value>
void writeValue(std::ostream& file, const Value& value) {
  static_assert(std::is_trivially_copyable_v<Value>);
  file.write(reinterpret_cast<const char*>(&value), sizeof value);
}

// False when the file ends before the value does.
template <class Value>
bool readValue(std::istream& file, Value& value) {
  static_assert(std::is_trivially_copyable_v<Value>);
  return bool(file.read(reinterpret_cast<char*>(&value), sizeof value));
}
