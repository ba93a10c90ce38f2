#include "core/ini/IniParser.h"

static bool isBlank(char byte) { return byte == ' ' || byte == '\t'; }

bool IniParser::doStep(char byte) {
  const bool isLineEnd = byte == '\n';
  switch (state) {
    case State::LINE_START:
      startLine(byte);
      return false;
    case State::COMMENT:
      if (isLineEnd) state = State::LINE_START;
      return false;
    case State::SECTION:
      if (byte == ']')
        state = State::COMMENT;  // the rest of a header line is ignored
      else
        section += byte;
      return false;
    case State::KEY:
      if (byte == '=')
        endKey();
      else if (isLineEnd && key == "\r")
        state = State::LINE_START;  // an empty line with another system's line end
      else
        key += byte;
      return false;
    case State::BEFORE_VALUE:
      if (isBlank(byte)) return false;
      state = State::VALUE;
      [[fallthrough]];
    case State::VALUE:
      if (isLineEnd)
        state = State::LINE_START;
      else
        value += byte;
      return isLineEnd;
  }
  return false;
}

void IniParser::startLine(char byte) {
  key.clear();
  value.clear();
  if (isBlank(byte) || byte == '\n') return;
  // A line that begins with "=" has no key. It is skipped like a comment, or the next line would be taken for
  // its value.
  if (byte == '#' || byte == ';' || byte == '=') {
    state = State::COMMENT;
  } else if (byte == '[') {
    section.clear();
    state = State::SECTION;
  } else {
    key = byte;
    state = State::KEY;
  }
}

// Drops the blanks between key and "=", but not one that an escape made part of the key.
void IniParser::endKey() {
  state = State::BEFORE_VALUE;
  const size_t length = key.find_last_not_of(" \t") + 1;
  const size_t backslashes = length - (key.find_last_not_of('\\', length - 1) + 1);
  const bool isBlankEscaped = backslashes % 2 == 1 && length < key.size();
  key.resize(isBlankEscaped ? length + 1 : length);
}
