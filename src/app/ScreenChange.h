#pragma once

#include "engine/Engine.h"

// Tells when a new screen size has come to rest, so that a window that is being dragged is rebuilt once.
class ScreenChange {
 public:
  explicit ScreenChange(const irr::core::dimension2du& size) : lastSize(size) {}

  // Takes the screen's size at that time in seconds. True when it is another one than before.
  bool watch(const irr::core::dimension2du& size, double now);
  // From the first difference on until the change is done.
  bool isPending() const { return pending; }
  bool isStable(double now) const;
  void done() { pending = false; }

 private:
  irr::core::dimension2du lastSize;
  double changeTime = 0;
  bool pending = false;
};
