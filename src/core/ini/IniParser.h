#pragma once

#include <string>

// Cuts ini text, fed byte by byte, into keys with their section and value.
class IniParser {
 public:
  // True when the byte completed a key; the three texts then hold it, still escaped. After the last byte of
  // the text, pass a line feed: it completes a last line that has none.
  bool doStep(char byte);

  const std::string& getSection() const { return section; }
  const std::string& getKey() const { return key; }
  const std::string& getValue() const { return value; }

 private:
  enum class State { LINE_START, COMMENT, SECTION, KEY, BEFORE_VALUE, VALUE };

  void startLine(char byte);
  void endKey();

  State state = State::LINE_START;
  std::string section, key, value;
};
