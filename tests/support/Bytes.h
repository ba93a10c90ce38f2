#pragma once

#include <cstddef>
#include <span>
#include <string>
#include <vector>

using Bytes = std::vector<std::byte>;

// Reads hexadecimal digits. Spaces may stand between the bytes.
Bytes bytes(const std::string& hex);

Bytes operator+(const Bytes& first, std::span<const std::byte> second);

// The bytes of the values one after the other, as they are in memory: little-endian, as in datagrams and
// files.
template <class... Values>
Bytes image(const Values&... values) {
  return (Bytes() + ... + std::as_bytes(std::span(&values, 1)));
}
