#pragma once

#include <array>
#include <optional>

#include "map2d/view/MapView.h"

// Two fingers zoom the map. Once they have travelled together for a while they also move it, but not in track
// up.
class Pinch {
 public:
  explicit Pinch(MapView& view) : view(view) {}

  void processTouch(const engine::TouchInput& touch);
  void cancel();
  // Both fingers are down.
  bool isActive() const { return fingers[0] && fingers[1]; }
  // From then until both are lifted: the mouse events that the first finger also makes mean nothing.
  bool isMouseIgnored() const { return isMouseOff; }

 private:
  void begin();
  void follow();
  irr::core::vector2df getMiddle() const { return (*fingers[0] + *fingers[1]) / 2; }
  double getDistance() const { return fingers[0]->getDistanceFrom(*fingers[1]); }

  MapView& view;
  std::array<std::optional<irr::core::vector2df>, 2> fingers;
  bool isMouseOff = false, isMoving = false;
  irr::core::vector2df firstMiddle;
  double firstDistance = 0, firstZoom = 0;
};
