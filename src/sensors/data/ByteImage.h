#pragma once

#include <bit>
#include <cstddef>
#include <cstring>
#include <span>
#include <tuple>
#include <type_traits>

// Values stand in byte images as in memory, one after the other without gaps.
static_assert(std::endian::native == std::endian::little, "images are little-endian");

class ImageWriter {
 public:
  // There must be room for all that is written.
  explicit ImageWriter(std::byte* to) : to(to) {}

  void writeBytes(const void* bytes, std::size_t size) {
    if (size) std::memcpy(to, bytes, size);
    to += size;
  }
  template <class Value>
  void write(const Value& value) {
    static_assert(std::is_trivially_copyable_v<Value>);
    writeBytes(&value, sizeof(value));
  }
  template <class... Fields>
  void writeAll(const std::tuple<Fields&...>& fields) {
    std::apply([this](auto&... field) { (write(field), ...); }, fields);
  }

 private:
  std::byte* to;
};

class ImageReader {
 public:
  // Before each read, the caller makes sure that enough bytes are `left`.
  explicit ImageReader(std::span<const std::byte> image) : rest(image) {}

  std::size_t left() const { return rest.size(); }
  std::span<const std::byte> readBytes(std::size_t size) {
    const std::span<const std::byte> bytes = rest.first(size);
    rest = rest.subspan(size);
    return bytes;
  }
  template <class Value>
  void read(Value& value) {
    static_assert(std::is_trivially_copyable_v<Value>);
    const std::span<const std::byte> bytes = readBytes(sizeof(value));
    if constexpr (std::is_same_v<Value, bool>)
      value = bytes[0] != std::byte(0);  // other bytes than 0 and 1 arrive too
    else
      std::memcpy(&value, bytes.data(), sizeof(value));
  }
  template <class... Fields>
  void readAll(const std::tuple<Fields&...>& fields) {
    std::apply([this](auto&... field) { (read(field), ...); }, fields);
  }

 private:
  std::span<const std::byte> rest;
};

template <class... Fields>
constexpr std::size_t sizeOfAll(const std::tuple<Fields&...>*) {
  return (sizeof(Fields) + ...);
}
