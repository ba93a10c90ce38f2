#pragma once

#include <optional>

#include "gui/input/Pinch.h"
#include "map2d/gestures/CornerButtons.h"
#include "map2d/gestures/FreeMode.h"
#include "map2d/gestures/LegDrag.h"
#include "map2d/gestures/LongTap.h"
#include "map2d/gestures/ZoomStrip.h"

// Passes a finger's movements to the part of the map that it has touched first: the corner buttons, the zoom
// strip, a leg or the map itself. That part gets all movements until the finger is lifted.
class MapGestures {
 public:
  MapGestures(IPlanningContext& context, const IPanel& panel, MapView& view);

  void processMouse(const irr::SEvent::SMouseInput& mouse, const MapFrame& frame);
  void processTouch(const engine::TouchInput& touch, double now);
  // Called once a frame. When a finger has just rested long enough for a long tap, gives its place.
  std::optional<ChartPosition> update(double now);
  // Ends all gestures, and lets the map follow the aircraft again.
  void follow();
  void cancelDrag() { legDrag.cancel(); }

  FreeMode& getFreeMode() { return freeMode; }
  bool isZooming() const { return pinch.isActive() || strip.isHeld(); }
  const IProcedure* getDraggedEnd() const { return legDrag.getDraggedEnd(); }

  void draw(const MapFrame& frame);

 private:
  void press(const irr::core::vector2di& point, const MapFrame& frame);
  void move(const irr::core::vector2di& point, const MapFrame& frame);
  void release(const irr::core::vector2di& point, const MapFrame& frame);
  void letGo();
  void followPinch();

  MapView& view;
  CornerButtons corner;
  ZoomStrip strip;
  LegDrag legDrag;
  FreeMode freeMode;
  Pinch pinch;
  double zoomAtPinch = 0;
  irr::core::vector2df middleAtPinch;
  bool doesPinchPan = false;
  LongTap longTap;
};
