#pragma once

#include <optional>

#include "gui/input/Pinch.h"
#include "map3d/controls/ViewPoint.h"

// Two fingers zoom; one, or the mouse, moves the chasing camera round the aircraft.
class ViewGestures {
 public:
  explicit ViewGestures(ViewPoint& viewPoint) : viewPoint(viewPoint) {}

  void processTouch(const engine::TouchInput& touch, const irr::core::recti& panel);
  // Until the last finger has left: the one that stays behind is no drag.
  bool isPinching() const { return pinch.isMouseIgnored(); }

  void processMouse(const irr::SEvent::SMouseInput& mouse, const irr::core::recti& panel);
  // Also, the next tap will only be the one that wakes the buttons.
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
