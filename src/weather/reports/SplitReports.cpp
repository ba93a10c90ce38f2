#include "weather/reports/SplitReports.h"

#include <algorithm>

static constexpr char endOfText = '\x03', endOfRecord = '\x1E';

static bool endsGroup(char character) { return character <= ' ' || character == '='; }

static bool beginsReport(std::string_view line) {
  const auto group = line.substr(0, std::ranges::find_if(line, endsGroup) - line.begin());
  constexpr std::string_view kinds[] = {"METAR", "SPECI", "TAF", "TAF.AMD", "PIREP", "WINDS"};
  return std::ranges::count(kinds, group) > 0;
}

std::vector<std::string> splitReports(std::string_view frame) {
  frame = frame.substr(0, frame.find(endOfText));
  std::vector<std::string> texts(1);
  bool isGroupOver = false;
  char previous = '\n';
  for (std::size_t i = 0; i < frame.size(); ++i) {
    const char character = frame[i];
    if (character == '=' || character == endOfRecord || (previous == '\n' && beginsReport(frame.substr(i))))
      texts.emplace_back();
    previous = character;
    if (endsGroup(character)) {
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
