#pragma once

#include <optional>

#include "gui/input/Pinch.h"
#include "map3d/controls/ViewPoint.h"

// The finger's gestures on a 3D view: two fingers zoom; one finger, or the mouse, moves the camera round the
// aircraft while the aircraft is seen from outside.
class ViewGestures {
 public:
  explicit ViewGestures(ViewPoint& viewPoint) : viewPoint(viewPoint) {}

  void processTouch(const engine::TouchInput& touch, const irr::core::recti& panel);
  // True until the last finger has left the screen, so that the one that leaves later doesn't start a drag.
  bool isPinching() const { return pinch.isMouseIgnored(); }

  void processMouse(const irr::SEvent::SMouseInput& mouse, const irr::core::recti& panel);
  // Ends a drag without an effect. The next tap will only show the buttons.
  void cancelDrag();

 private:
  void beginPinch();
  void continuePinch();
  void endDrag(const irr::core::vector2di& point, const irr::core::recti& panel);

  ViewPoint& viewPoint;
  Pinch pinch;
  std::optional<irr::core::vector2di> pressed;
  bool isTapEnabled = false;
};
