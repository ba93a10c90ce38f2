#include "dialogs/hypertext/ParseHTI.h"

#include "core/text/Strings.h"
#include "dialogs/hypertext/elements/DivideElement.h"
#include "dialogs/hypertext/elements/FigureElement.h"
#include "dialogs/hypertext/elements/HeadingElement.h"
#include "dialogs/hypertext/elements/StyleElement.h"
#include "dialogs/hypertext/elements/TextElement.h"

namespace hypertext {

namespace {

// The text without comments, without blanks outside of quotes, and without these quotes.
std::string compact(std::string_view text) {
  std::string result;
  bool isComment = false, isQuoted = false;
  char previous = '\n';
  for (const char c : text) {
    if (previous == '\n') isComment = c == '#';
    if (isComment) {
    } else if (c == '"' && previous != '\\') {
      isQuoted = !isQuoted;
    } else if (isQuoted || std::string_view(" \t\n\r").find(c) == std::string_view::npos) {
      result += c;
    }
    previous = c;
  }
  return result;
}

// Removes one quote at each end, if there is one.
std::string stripQuotationMarks(const std::string& text) {
  if (text.size() < 2) return text;
  const bool isFirst = text.front() == '"', isLast = text.back() == '"';
  return text.substr(isFirst, text.size() - isFirst - isLast);
}

// Reads the compacted text. An element is null when the text ends too early or is wrong.
class Parser {
 public:
  Parser(std::string_view text, const PageSurroundings& surroundings)
      : rest(text), surroundings(surroundings), driver(surroundings.device->getVideoDriver()) {}

  std::unique_ptr<IDocElement> readElement() {
    if (!take('\\') || rest.empty()) return nullptr;
    const char command = rest.front();
    rest.remove_prefix(1);
    switch (command) {
      case 'T':
        return readText();
      case 'H':
        return readHeading();
      case 'S':
        return readStyle();
      case 'F':
        return readFigure();
      case 'L':
        return readLink();
      case 'R':
        return readDivision(true);
      case 'C':
        return readDivision(false);
      default:
        return nullptr;
    }
  }

 private:
  using Element = std::unique_ptr<IDocElement>;

  bool take(char wanted) {
    if (rest.empty() || rest.front() != wanted) return false;
    rest.remove_prefix(1);
    return true;
  }
  bool takeEnd() { return take('\\') && take('n'); }

  // Reads up to the next backslash, and skips that.
  std::string readField() {
    const std::string_view field = rest.substr(0, rest.find('\\'));
    rest.remove_prefix(std::min(rest.size(), field.size() + 1));
    return stripQuotationMarks(std::string(field));
  }
  template <class Number>
  Number readNumber() {
    return convertStringTo<Number>(readField());
  }

  Element readText() {
    std::string text;
    while (!rest.empty()) {
      if (take('\\')) {
        if (take('n')) return std::make_unique<TextElement>(driver, stripQuotationMarks(text));
        if (rest.empty()) break;
      }
      text += rest.front();
      rest.remove_prefix(1);
    }
    return nullptr;
  }

  Element readHeading() {
    Element child = readElement();
    return child && takeEnd() ? std::make_unique<HeadingElement>(driver, std::move(child)) : nullptr;
  }

  Element readStyle() {
    const int sizeStep = readNumber<int>();
    const auto red = irr::u32(readNumber<int>()), green = irr::u32(readNumber<int>()),
               blue = irr::u32(readNumber<int>());
    const bool isCentred = readNumber<int>() != 0;
    Element child = readElement();
    if (!child || !takeEnd()) return nullptr;
    const irr::video::SColor colour(0xFF, red & 0xFF, green & 0xFF, blue & 0xFF);
    return std::make_unique<StyleElement>(std::move(child), sizeStep, colour, isCentred);
  }

  Element readFigure() {
    const std::string name = readField();
    const auto sideMargin = irr::f32(readNumber<double>()), heightMargin = irr::f32(readNumber<double>());
    if (!take('n')) return nullptr;
    return std::make_unique<FigureElement>(surroundings.device, surroundings.folder, name, sideMargin,
                                           heightMargin);
  }

  Element readLink() {
    const std::string page = readField();
    Element child = readElement();
    if (!child || !takeEnd()) return nullptr;
    return std::make_unique<LinkElement>(surroundings.device->getGUIEnvironment(), surroundings.openPage,
                                         page, std::move(child));
  }

  // Two children are separated by a backslash.
  Element readDivision(bool isRows) {
    std::vector<Element> children;
    do {
      children.push_back(readElement());
      if (!children.back() || !take('\\')) return nullptr;
    } while (!take('n'));
    return std::make_unique<DivideElement>(std::move(children), isRows);
  }

  std::string_view rest;
  const PageSurroundings& surroundings;
  irr::video::IVideoDriver* driver;
};

}  // namespace

std::unique_ptr<IDocElement> parseHTI(std::string_view text, const PageSurroundings& surroundings) {
  const std::string compacted = compact(text);
  return Parser(compacted, surroundings).readElement();
}

std::string quoteForHTI(std::string_view text) {
  // The parser removes the inner quotes again. Without them it would remove a quote at the text's own end,
  // and a backslash there would escape the outer quote.
  std::string result = "\"\\\"";
  for (const char c : text) {
    if (c == '\\' || c == '"' || c == '#') result += '\\';
    result += c;
  }
  return result + "\\\"\"";
}

}  // namespace hypertext
