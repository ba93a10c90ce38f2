#include "weather/reports/SplitReports.h"

static constexpr char endOfText = '\x03', endOfRecord = '\x1E';

static bool isIndent(char character) { return character == ' ' || character == '\t'; }

std::vector<std::string> splitReports(std::string_view frame) {
  std::vector<std::string> texts(1);
  bool isGroupOver = false;
  char previous = '\n';
  for (const char character : frame.substr(0, frame.find(endOfText))) {
    if (character == '=' || character == endOfRecord || (previous == '\n' && !isIndent(character)))
      texts.emplace_back();
    previous = character;
    if (character <= ' ' || character == '=') {
      isGroupOver = true;
      continue;
    }
    if (isGroupOver && !texts.back().empty()) texts.back() += ' ';
    texts.back() += character;
    isGroupOver = false;
  }
  std::erase(texts, "");
  return texts;
}
