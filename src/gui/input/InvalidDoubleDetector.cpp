/*
 * Tracks which part of a number has been reached; a refused character doesn't change it.
 */
#include "gui/input/InvalidDoubleDetector.h"

bool InvalidDoubleDetector::nextChar(char c) {
  if (c == '.' && part != FRACTION) {
    part = FRACTION;
    return true;
  }
  const bool isValid = (c >= '0' && c <= '9') || (c == '-' && part == START);
  if (isValid && part == START) part = WHOLE;
  return isValid;
}
