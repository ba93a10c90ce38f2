/*
 * A state machine over single bytes: `state` points to the member function that takes the next
 * byte, and parse calls it. Names and values gather in `word`, which the states share, so its
 * content must be used or saved before begin replaces it. Open elements form a stack whose top
 * receives attributes and text. As all progress is kept in members, the input may be cut at any
 * byte.
 */
#include "core/xml/XMLParser.h"

#include <cstdio>
#include <fstream>

static bool isBlank(char c) { return c == ' ' || c == '\t' || c == '\n' || c == '\r'; }

XMLParser::XMLParser(IParsingCallback* callback) : callback(callback) {}

void XMLParser::setIntermediateCharacterFilter(std::unique_ptr<IIntermediateCharacterFilter> newFilter) {
  if (newFilter) filter = std::move(newFilter);
}

void XMLParser::parse(char c) {
  if (c == '\n') ++line;
  (this->*state)(c);
}

void XMLParser::begin(State next, std::string firstBytes) {
  word = std::move(firstBytes);
  state = next;
}

void XMLParser::text(char c) {
  // Characters outside all elements, such as a line end after the XML declaration, have no tag to
  // go to and are dropped.
  if (c == '<')
    state = &XMLParser::tagStart;
  else if (XMLTag* tag = getCurrentTag(); tag && filter->useIntermediateChar(c))
    tag->text += c;
}

void XMLParser::tagStart(char c) {
  if (c == '/')
    state = &XMLParser::closingTagStart;
  else if (c == '?')
    state = &XMLParser::comment;
  else if (c == '!')
    state = &XMLParser::afterExclamationMark;
  else if (!isBlank(c))
    begin(&XMLParser::tagName, {c});
}

void XMLParser::tagName(char c) {
  if (c != '>' && c != '/' && !isBlank(c)) {
    word += c;
    return;
  }
  // The tag must be on the stack before the byte that ended its name is handled, because that byte
  // may be the '>' that reports it or the '/' of "<a/>".
  openTag();
  betweenAttributes(c);
}

void XMLParser::betweenAttributes(char c) {
  if (c == '>')
    reportOpenTag();
  else if (c == '/')
    state = &XMLParser::afterSlash;
  else if (isBlank(c))
    state = &XMLParser::betweenAttributes;
  else
    begin(&XMLParser::attributeName, {c});
}

void XMLParser::attributeName(char c) {
  if (c == '=') {
    // Saved here, since begin empties `word` for the value.
    pendingAttribute = word;
    state = &XMLParser::beforeValue;
  } else if (!isBlank(c)) {
    word += c;
  }
}

void XMLParser::beforeValue(char c) {
  if (c == '"') begin(&XMLParser::value, {});
}

void XMLParser::value(char c) {
  if (c != '"') {
    word += c;
    return;
  }
  getCurrentTag()->attributes[pendingAttribute] = word;
  state = &XMLParser::betweenAttributes;
}

void XMLParser::afterSlash(char c) {
  if (c == '>') {
    // "<a/>" gives the callback the same pair of calls as "<a></a>".
    reportOpenTag();
    closeTag();
  } else if (!isBlank(c)) {
    begin(&XMLParser::attributeName, {c});
  }
}

void XMLParser::closingTagStart(char c) {
  if (!isBlank(c)) begin(&XMLParser::closingTagName, {c});
}

void XMLParser::closingTagName(char c) {
  if (c != '>') {
    if (!isBlank(c)) word += c;
    return;
  }
  const XMLTag* tag = getCurrentTag();
  // A wrong name only causes a warning. The innermost element is closed all the same.
  if (tag && tag->name != word) {
    std::printf("WARNING: Closing tag </%s> closes <%s> line: %i\n  See inheritance: ", word.c_str(),
                tag->name.c_str(), line + 1);
    tag->printPath();
  }
  closeTag();
}

void XMLParser::comment(char c) {
  // Comments and "<?...?>" share these two states: '?' or '-' may begin the end, and a '>'
  // directly after it completes it.
  if (c == '?' || c == '-') state = &XMLParser::commentEnd;
}

void XMLParser::commentEnd(char c) {
  if (c == '>')
    state = &XMLParser::text;
  else if (c != '?' && c != '-')
    state = &XMLParser::comment;
}

void XMLParser::afterExclamationMark(char c) {
  if (c == '-')
    state = &XMLParser::comment;
  else if (c == '[')
    state = &XMLParser::sectionName;
  else
    state = &XMLParser::declaration;
}

void XMLParser::declaration(char c) {
  if (c == '>') state = &XMLParser::text;
}

void XMLParser::sectionName(char c) {
  if (c == '[') begin(&XMLParser::section, {});
}

void XMLParser::section(char c) {
  word += c;
  // Keeps just the last three bytes, so a long section takes no memory. "]]]>" ends it too, as
  // "]]]" moves on to "]]>".
  if (word.size() > 3) word.erase(0, 1);
  if (word == "]]>") state = &XMLParser::text;
}

// The parent is the top before the push. Its address stays valid when the vector grows, since only
// the pointers move, and children are popped before it.
void XMLParser::openTag() { openTags.push_back(std::make_unique<XMLTag>(word, getCurrentTag())); }

void XMLParser::reportOpenTag() {
  state = &XMLParser::text;
  callback->OnOpenTag(this);
}

void XMLParser::closeTag() {
  state = &XMLParser::text;
  if (openTags.empty()) {
    std::puts("domBack without dom");
    return;
  }
  callback->OnCloseTag(this);
  // Destroys the tag, so a callback must copy what it wants to keep.
  openTags.pop_back();
}

void parseFile(XMLParser& parser, const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  for (char byte; file.get(byte);) parser.parse(byte);
  parser.OnFinishFile();
}
