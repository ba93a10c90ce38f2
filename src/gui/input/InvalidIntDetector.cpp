/*
 * Accepts digits anywhere, but a minus only as the first character after a reset.
 */
#include "gui/input/InvalidIntDetector.h"

#include <utility>

bool InvalidIntDetector::nextChar(char c) {
  const bool maySign = std::exchange(isFirst, false);
  return (c >= '0' && c <= '9') || (c == '-' && maySign);
}
