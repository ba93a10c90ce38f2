#pragma once

#include "engine/Engine.h"

// Confines drawing to a rectangle of the screen for as long as it lives. Without a rectangle it changes
// nothing.
class ClippedViewPort {
 public:
  ClippedViewPort(irr::video::IVideoDriver* driver, const irr::core::recti* clip);
  ~ClippedViewPort();
  ClippedViewPort(const ClippedViewPort&) = delete;
  ClippedViewPort& operator=(const ClippedViewPort&) = delete;

  // Nothing of the rectangle is on the screen: don't draw.
  bool isEmpty() const { return empty; }
  // Where the pixels are counted from now: subtract it from a place on the screen.
  const irr::core::vector2di& getOrigin() const { return origin; }

 private:
  irr::video::IVideoDriver* driver;
  irr::core::recti previous;
  irr::core::vector2di origin;
  bool changed = false, empty = false;
};
