#include "map2d/gestures/MapGestures.h"

#include "map2d/MapFrame.h"
#include "planning/IPlanningContext.h"

using irr::core::vector2di;

static constexpr double longTapReachShare = 0.02;

MapGestures::MapGestures(IPlanningContext& context, const IPanel& panel, MapView& view)
    : view(view),
      corner(context, view),
      strip(context, panel, view),
      legDrag(context, panel, view),
      freeMode(view),
      longTap(longTapReachShare * view.getScreenScale()) {}

void MapGestures::processMouse(const irr::SEvent::SMouseInput& mouse, const MapFrame& frame) {
  if (pinch.isMouseIgnored()) return;
  legDrag.checkLeg();
  const vector2di point = vector2di(mouse.X, mouse.Y) - view.getPanel().UpperLeftCorner;
  if (view.isInPanel(point) || view.getMode() == MapView::PANNING || legDrag.isActive())
    freeMode.keepAlive(frame.now);

  if (mouse.Event == irr::EMIE_LMOUSE_PRESSED_DOWN)
    press(point, frame);
  else if (mouse.Event == irr::EMIE_LMOUSE_LEFT_UP)
    release(point, frame);
  else if (mouse.Event == irr::EMIE_MOUSE_MOVED && mouse.isLeftPressed())
    move(point, frame);
  else if (mouse.Event == irr::EMIE_MOUSE_MOVED)
    letGo();  // the button isn't down any more: a dialog may have got its release
}

void MapGestures::press(const vector2di& point, const MapFrame& frame) {
  letGo();
  if (corner.press(point) || !view.isInPanel(point) || (!view.isFree() && strip.press(point))) return;
  const irr::core::vector2df place = toFloatPixel(point);
  longTap.press(place, frame.now);
  if (freeMode.isGliding() || !legDrag.press(frame, place)) freeMode.press(place, frame.now);
}

void MapGestures::move(const vector2di& point, const MapFrame& frame) {
  longTap.move(toFloatPixel(point));
  if (strip.isHeld()) strip.move(point);
  if (legDrag.isActive()) legDrag.move(frame, toFloatPixel(point));
  if (view.getMode() == MapView::PANNING) freeMode.move(toFloatPixel(point), frame.now);
}

void MapGestures::release(const vector2di& point, const MapFrame& frame) {
  const irr::core::vector2df place = toFloatPixel(point);
  longTap.move(place);
  // The course runs through the middle of the map, so a short tap often hits it: that must not change the
  // plan.
  if (legDrag.isActive() && longTap.isPending()) {
    legDrag.cancel();
    freeMode.press(place, frame.now);
  }
  longTap.cancel();
  corner.release(point);
  if (strip.isHeld()) strip.release(point);
  if (legDrag.isActive()) legDrag.release(frame, place);
  if (view.getMode() == MapView::PANNING) freeMode.release(place, frame.now);
}

// Ends the gestures of one finger without an effect.
void MapGestures::letGo() {
  longTap.cancel();
  strip.cancel();
  legDrag.cancel();
  if (view.getMode() == MapView::PANNING) freeMode.endPan();
}

void MapGestures::processTouch(const engine::TouchInput& touch, double now) {
  const bool isOnPanel = view.isInPanel(vector2di(touch.X, touch.Y) - view.getPanel().UpperLeftCorner);
  const Pinch::Change change = pinch.processTouch(touch, isOnPanel);
  if (change == Pinch::NONE) return;
  freeMode.keepAlive(now);
  if (change == Pinch::MOVED) return followPinch();
  letGo();
  view.settle();
  if (change == Pinch::ENDED) return;
  zoomAtPinch = view.getZoom();
  middleAtPinch = pinch.getMiddle();
  doesPinchPan = false;
}

// Two fingers zoom. Once they have travelled together for a while they also move the map, but not in track
// up.
void MapGestures::followPinch() {
  const std::optional<double> spread = pinch.getSpread();
  if (!spread) return;
  // The map zooms half as much as the fingers spread, which is easier to control in rough air.
  view.setZoom(zoomAtPinch * (1 + *spread) / 2);
  if (view.getMode() == MapView::TRACK_UP) return;

  const irr::core::vector2df way = pinch.getMiddle() - middleAtPinch;
  constexpr double travelShare = 0.1;
  if (doesPinchPan) {
    view.setPan(way);
  } else if (way.getLength() > travelShare * view.getScreenScale()) {
    doesPinchPan = true;
    middleAtPinch += way / 2;
  }
}

std::optional<ChartPosition> MapGestures::update(double now) {
  legDrag.checkLeg();
  freeMode.update(now);
  if (!view.isFree() && !legDrag.isActive() && !pinch.isActive()) view.keepAircraftInPanel();
  const std::optional<irr::core::vector2df> point = longTap.take(now);
  return point ? std::optional(view.toPosition(*point)) : std::nullopt;
}

void MapGestures::follow() {
  letGo();
  if (pinch.isActive()) view.settle();
  pinch.cancel();
  freeMode.follow();
}

void MapGestures::draw(const MapFrame& frame) {
  corner.draw();
  if (legDrag.isActive())
    legDrag.draw(frame);
  else if (!view.isFree())
    strip.draw(frame);
}
