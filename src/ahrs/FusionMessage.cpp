/*
 * Merges two messages for the pilot into one, without repeating lines.
 */
#include "ahrs/FusionMessage.h"

#include <algorithm>

#include "core/text/Strings.h"

void FusionMessage::add(const FusionMessage& other) {
  // Without text, the other's duration and warning mustn't count either.
  if (other.text.empty()) return;
  const std::vector<std::string> lines = parseSeparatedString(text, '\n');
  for (const std::string& line : parseSeparatedString(other.text, '\n'))
    if (std::ranges::find(lines, line) == lines.end()) text += (text.empty() ? "" : "\n") + line;
  // 500 and 2000 give 2000; -1 with either gives -1, which outlasts both.
  milliseconds = milliseconds < 0 || other.milliseconds < 0 ? -1 : std::max(milliseconds, other.milliseconds);
  isWarning = isWarning || other.isWarning;
}
