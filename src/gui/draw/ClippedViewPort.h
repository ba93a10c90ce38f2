#pragma once

#include "engine/Engine.h"

// Confines drawing to a rectangle of the screen while the object exists. A null rectangle changes nothing.
class ClippedViewPort {
 public:
  ClippedViewPort(irr::video::IVideoDriver* driver, const irr::core::recti* clip);
  ~ClippedViewPort();
  ClippedViewPort(const ClippedViewPort&) = delete;
  ClippedViewPort& operator=(const ClippedViewPort&) = delete;

  // True when no part of the rectangle is on the screen: don't draw then.
  bool isEmpty() const { return empty; }
  // The point of the screen from which pixels are counted now: subtract it from a place on the screen.
  const irr::core::vector2di& getOrigin() const { return origin; }

 private:
  irr::video::IVideoDriver* driver;
  irr::core::recti previous;
  irr::core::vector2di origin;
  bool changed = false, empty = false;
};
