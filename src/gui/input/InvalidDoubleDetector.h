#pragma once

#include "gui/input/IInvalidCharDetector.h"

// Leaves a decimal number: digits with one point, and a minus sign in front.
class InvalidDoubleDetector : public IInvalidCharDetector {
 public:
  bool nextChar(char c) override;
  void reset() override { part = START; }

 private:
  enum { START, WHOLE, FRACTION } part = START;
};
