#pragma once

#include "gui/input/IInvalidCharDetector.h"

// Leaves a whole number: digits, and a minus sign as the very first character.
class InvalidIntDetector : public IInvalidCharDetector {
 public:
  bool nextChar(char c) override;
  void reset() override { isFirst = true; }

 private:
  bool isFirst = true;
};
