#include "gui/text/WordWrap.h"

#include <algorithm>
#include <ranges>
#include <string_view>

using irr::u32;

namespace {

// Breaks lines that are wider than the limit.
class Wrapper {
 public:
  Wrapper(u32 limit, irr::gui::IGUIFont* font, bool hyphenate)
      : limit(limit), font(font), cut(hyphenate ? L"-\n" : L"\n") {}

  // Appends one line of the text, without its line break, in as many lines as it needs.
  void appendLine(std::wstring_view line, std::wstring& result) {
    size_t next = 0;  // the first character that isn't in the result yet
    while (true) {
      const size_t last = findTooWide(line, next);
      if (last >= line.size()) break;
      next = last + 1;
      const size_t blank = line.substr(0, next).find_last_of(L" \t");
      size_t rest;
      if (blank != line.npos) {
        result.append(line.substr(0, blank)) += L'\n';
        rest = blank + 1;
      } else if (last > 1) {
        // Makes room for the hyphen: one character more than necessary goes to the next line.
        rest = last - 1;
        result.append(line.substr(0, rest)) += cut;
      } else {  // the limit is too small for any text
        rest = next;
        result += line.substr(0, rest);
      }
      line.remove_prefix(rest);
      next -= rest;
    }
    result += line;
  }

 private:
  // The index of the first character with which the piece from `next` on is too wide; the line's size when
  // all of it fits. Tries pieces of doubled length, and then searches between the last two: measuring a piece
  // of every length would take too long for long lines.
  size_t findTooWide(std::wstring_view line, size_t next) {
    size_t known = next, tried = next;
    for (size_t step = 1; tried < line.size() && fits(line, tried); step *= 2) {
      known = tried + 1;
      tried += step;
    }
    const auto between = std::views::iota(known, std::max(known, std::min(tried, line.size())));
    return known + (std::ranges::partition_point(between, [&](size_t last) { return fits(line, last); }) -
                    between.begin());
  }

  bool fits(std::wstring_view line, size_t last) {
    piece = line.substr(0, last + 1);
    return font->getDimension(piece.c_str()).Width <= limit;
  }

  u32 limit;
  irr::gui::IGUIFont* font;
  std::wstring_view cut;  // what is inserted where a word is cut
  std::wstring piece;
};

}  // namespace

std::wstring makeWordWrappedText(const std::wstring& text, u32 widthLimit, irr::gui::IGUIFont* font,
                                 bool hyphenate, bool trimTrailingBreaks) {
  Wrapper wrapper(widthLimit, font, hyphenate);
  std::wstring result;
  std::wstring_view rest = text;
  for (size_t end; (end = rest.find(L'\n')) != rest.npos; rest.remove_prefix(end + 1)) {
    wrapper.appendLine(rest.substr(0, end), result);
    result += L'\n';
  }
  wrapper.appendLine(rest, result);
  if (trimTrailingBreaks) result.erase(result.find_last_not_of(L'\n') + 1);
  return result;
}

void breakGUIElementText(irr::gui::IGUIElement* element, irr::gui::IGUIFont* font, irr::f32 margin,
                         bool hyphenate, bool trimTrailingBreaks) {
  const irr::f32 width = element->getRelativePosition().getWidth();
  const std::wstring wrapped = makeWordWrappedText(element->getText(), width - 2 * margin * width, font,
                                                   hyphenate, trimTrailingBreaks);
  element->setText(wrapped.c_str());
}

std::wstring calculateUnderlineDashes(irr::gui::IGUIFont* font, const std::wstring& text) {
  const u32 dash = std::max(1u, font->getDimension(L"-").Width);
  return std::wstring(font->getDimension(text.c_str()).Width / dash + 1, L'-');
}
