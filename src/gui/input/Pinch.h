#pragma once

#include <array>
#include <optional>

#include "engine/Engine.h"

// The first two fingers on a panel. What their spread means is for the panel to say:
//
//   const Pinch::Change change = pinch.processTouch(touch, isOnPanel);
//   if (change == Pinch::BEGUN) firstZoom = zoom;
//   if (change == Pinch::MOVED && pinch.getSpread()) zoom = firstZoom * *pinch.getSpread();
class Pinch {
 public:
  enum Change { NONE, BEGUN, MOVED, ENDED };

  // A finger counts when it goes down on the panel, and then wherever it moves.
  Change processTouch(const engine::TouchInput& touch, bool isOnPanel);
  // Only while it is active: measures from where the fingers are now.
  void beginAnew() { firstDistance = getDistance(); }
  void cancel() { *this = Pinch(); }

  // Both fingers are down.
  bool isActive() const { return fingers[0] && fingers[1]; }
  // From then until both are lifted: the mouse events that the first finger also makes mean nothing.
  bool isMouseIgnored() const { return hasBeenActive; }

  // These two only while it is active. The fingers' distance by that at the beginning; nothing when they
  // began at one point.
  std::optional<double> getSpread() const;
  irr::core::vector2df getMiddle() const { return (*fingers[0] + *fingers[1]) / 2; }

 private:
  double getDistance() const { return fingers[0]->getDistanceFrom(*fingers[1]); }

  std::array<std::optional<irr::core::vector2df>, 2> fingers;
  double firstDistance = 0;
  bool hasBeenActive = false;
};
