#pragma once

#include <cstddef>
#include <span>
#include <string>
#include <vector>

using Bytes = std::vector<std::byte>;

// From hexadecimal digits; blanks may stand between the bytes.
Bytes bytes(const std::string& hex);

Bytes operator+(const Bytes& first, std::span<const std::byte> second);

// The values as they stand in memory, one after the other: little-endian, as datagrams and files hold them.
template <class... Values>
Bytes image(const Values&... values) {
  return (Bytes() + ... + std::as_bytes(std::span(&values, 1)));
}
