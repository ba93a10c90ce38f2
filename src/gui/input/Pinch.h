#pragma once

#include <array>
#include <optional>

#include "engine/Engine.h"

// Follows the first two fingers on a panel. The panel decides what their spread does:
//
//   const Pinch::Change change = pinch.processTouch(touch, isOnPanel);
//   if (change == Pinch::BEGUN) firstZoom = zoom;
//   if (change == Pinch::MOVED && pinch.getSpread()) zoom = firstZoom * *pinch.getSpread();
class Pinch {
 public:
  enum Change { NONE, BEGUN, MOVED, ENDED };

  // A finger counts when it goes down on the panel, and then wherever it moves.
  Change processTouch(const engine::TouchInput& touch, bool isOnPanel);
  // Measures the spread from the fingers' present distance on. Only while both fingers are down.
  void beginAnew() { firstDistance = getDistance(); }
  void cancel() { *this = Pinch(); }

  // True while both fingers are down.
  bool isActive() const { return fingers[0] && fingers[1]; }
  // True from the time when both fingers are down until both are lifted. The first finger also makes mouse
  // events, which must be ignored in that time.
  bool isMouseIgnored() const { return hasBeenActive; }

  // Only call these two while both fingers are down. The spread is the fingers' distance divided by the one
  // at the beginning; nothing when they began at the same point.
  std::optional<double> getSpread() const;
  irr::core::vector2df getMiddle() const { return (*fingers[0] + *fingers[1]) / 2; }

 private:
  double getDistance() const { return fingers[0]->getDistanceFrom(*fingers[1]); }

  std::array<std::optional<irr::core::vector2df>, 2> fingers;
  double firstDistance = 0;
  bool hasBeenActive = false;
};
