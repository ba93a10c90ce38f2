// Tools with which GDL90 messages read and print their fields.
#pragma once

#include <iostream>
#include <optional>
#include <string>

#include "core/text/Strings.h"
#include "protocols/MessageBytes.h"

// The value of a field that counts in steps of `unit`; nothing when the field holds the number for "missing".
inline std::optional<double> readUnless(int missing, int field, double unit = 1) {
  return field == missing ? std::nullopt : std::optional(field * unit);
}

// Reads a text, which ends at its first zero byte or after `length` bytes, without the blanks that fill it
// up.
inline std::string readText(const MessageBytes& raw, std::size_t offset, std::size_t length) {
  std::string text;
  for (std::size_t i = 0; i < length && raw[offset + i] != 0; ++i) text += char(raw[offset + i]);
  return stripSpaces(text);
}

template <class Value>
void printField(const char* name, const Value& value) {
  std::cout << "\t " << name << ": " << value << '\n';
}

template <class Value>
void printField(const char* name, const std::optional<Value>& value) {
  std::cout << "\t " << name << ": " << value.value_or(0) << ' ' << name << "Valid: " << value.has_value()
            << '\n';
}
