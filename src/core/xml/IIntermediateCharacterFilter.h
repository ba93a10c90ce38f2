#pragma once

// Decides which characters between the tags belong to an element's text. This one takes all but line ends.
class IIntermediateCharacterFilter {
 public:
  virtual bool useIntermediateChar(char c) { return c != '\n' && c != '\r'; }
  virtual ~IIntermediateCharacterFilter() = default;
};
