#pragma once

// Reads a typed text character by character and finds those that don't belong there.
class IInvalidCharDetector {
 public:
  virtual ~IInvalidCharDetector() = default;
  // True when the character may stay.
  virtual bool nextChar(char c) = 0;
  // The next character is a text's first.
  virtual void reset() = 0;
};
