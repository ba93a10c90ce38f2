#pragma once

#include "engine/Engine.h"

// Tells when the size of the screen has stopped changing, so that the panels are built anew only once while
// the pilot drags the window's edge.
class ScreenChange {
 public:
  explicit ScreenChange(const irr::core::dimension2du& size) : lastSize(size) {}

  // Must be given the screen's present size in each frame. `now` is in seconds. True when the size differs
  // from the last one.
  bool watch(const irr::core::dimension2du& size, double now);
  // True from the first change of the size until `done` is called.
  bool isPending() const { return pending; }
  bool isStable(double now) const;
  void done() { pending = false; }

 private:
  irr::core::dimension2du lastSize;
  double changeTime = 0;
  bool pending = false;
};
