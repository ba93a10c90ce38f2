#pragma once

#include <algorithm>
#include <optional>
#include <string_view>

// Reads one group of a report, such as "31016G27KT", from left to right. A `take` that finds something else
// leaves the rest as it is.
class GroupReader {
 public:
  explicit GroupReader(std::string_view group) : rest(group) {}

  bool take(std::string_view letters) {
    const bool isThere = rest.starts_with(letters);
    if (isThere) rest.remove_prefix(letters.size());
    return isThere;
  }
  std::optional<int> takeNumber(std::size_t digits) { return takeNumber(digits, digits); }
  std::optional<int> takeNumber(std::size_t fewestDigits, std::size_t mostDigits) {
    const std::size_t digits = std::min({rest.find_first_not_of("0123456789"), rest.size(), mostDigits});
    if (digits < fewestDigits) return std::nullopt;
    int number = 0;
    for (const char digit : rest.substr(0, digits)) number = 10 * number + (digit - '0');
    rest.remove_prefix(digits);
    return number;
  }
  bool isAtEnd() const { return rest.empty(); }

 private:
  std::string_view rest;
};
