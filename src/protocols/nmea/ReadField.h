#pragma once

#include <charconv>
#include <optional>
#include <string>

#include "core/text/Strings.h"
#include "sensors/data/Plausible.h"

// The number that a sentence's field begins with. Nothing where the field is empty, or where no aircraft has
// such a value: it is missing then, and not 0.
inline std::optional<double> readField(const std::string& field) {
  const std::string text = stripSpaces(field);
  double value = 0;
  const auto [end, error] =
      std::from_chars(text.c_str() + text.starts_with('+'), text.c_str() + text.size(), value);
  return error == std::errc() && isPlausibleValue(value) ? std::optional(value) : std::nullopt;
}
