/*
 * Appends named values to remarks and splits them off again. Writing escapes the three bytes that
 * have a meaning, and reading undoes this while it looks for the separators.
 */
#include "chart/elements/RemarksExtension.h"

#include <optional>
#include <string_view>
#include <utility>

static constexpr char blockStart = '\x02';

static std::string escaped(const std::string& text) {
  std::string result;
  for (const char c : text) {
    if (c == '\\' || c == '=' || c == ';') result += '\\';
    result += c;
  }
  return result;
}

// The first plain '=' ends a key and the next plain ';' ends its value. Elsewhere they are
// ordinary text, so "a=1;b=x=y" gives a = "1" and b = "x=y".
static void readPairs(std::string_view block, RemarksExtensions& pairs) {
  std::optional<std::string> key;  // there while its value is read
  std::string text;
  for (std::size_t i = 0; i < block.size(); ++i) {
    if (block[i] == '\\') {
      // A backslash with nothing after it ends the reading, and the pair begun is dropped.
      if (++i == block.size()) return;
      text += block[i];
    } else if (!key && block[i] == '=') {
      key = std::exchange(text, {});
    } else if (key && block[i] == ';') {
      pairs.emplace(*std::exchange(key, {}), std::exchange(text, {}));
    } else {
      text += block[i];
    }
  }
  // The last value has no ';' after it. Text without a '=' is ignored.
  if (key) pairs.emplace(*key, text);
}

int findEndOfRealRemarks(const std::string& remarks) {
  // Without the byte, rfind returns the largest size_t, so the minimum is the whole length.
  return int(std::min(remarks.rfind(blockStart), remarks.size()));
}

std::string addExtensionsToRemark(const std::string& remarks, const RemarksExtensions& extensions) {
  std::string result = remarks;
  char separator = blockStart;
  // The first pair is preceded by the byte 2 and each later one by ';'. With no pairs the remarks
  // stay as they are.
  for (const auto& [key, value] : extensions)
    result += std::exchange(separator, ';') + escaped(key) + '=' + escaped(value);
  return result;
}

void parseRemarksExtension(const std::string& remarks, std::string* visible, RemarksExtensions* extensions) {
  const std::size_t end = findEndOfRealRemarks(remarks);
  if (extensions && end < remarks.size()) readPairs(std::string_view(remarks).substr(end + 1), *extensions);
  // Set last, so `visible` may point to `remarks` itself.
  if (visible) *visible = remarks.substr(0, end);
}
