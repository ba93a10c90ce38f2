#pragma once

// Decides which characters between the tags join an element's text: all but the line ends.
class IIntermediateCharacterFilter {
 public:
  virtual bool useIntermediateChar(char c) { return c != '\n' && c != '\r'; }
  virtual ~IIntermediateCharacterFilter() = default;
};
