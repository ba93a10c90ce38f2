/*
 * Remembers the screen's last size and when it changed, so that a caller can wait until resizing
 * has ended.
 */
#include "app/ScreenChange.h"

bool ScreenChange::watch(const irr::core::dimension2du& size, double now) {
  if (size == lastSize) return false;
  lastSize = size;
  changeTime = now;
  pending = true;
  return true;
}

// After a change at 10 s the size counts as stable at 11.1 s, but not yet at exactly 11; each
// further change starts the wait again.
bool ScreenChange::isStable(double now) const {
  constexpr double restSeconds = 1;
  return now - changeTime > restSeconds;
}
