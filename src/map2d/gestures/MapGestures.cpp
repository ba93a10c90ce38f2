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
      pinch(view),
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
    letGo();  // a dialog may have got the release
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
  longTap.cancel();
  corner.release(point);
  if (strip.isHeld()) strip.release(point);
  if (legDrag.isActive()) legDrag.release(frame, toFloatPixel(point));
  if (view.getMode() == MapView::PANNING) freeMode.release(toFloatPixel(point), frame.now);
}

// The finger is gone, and nothing comes of it.
void MapGestures::letGo() {
  longTap.cancel();
  strip.cancel();
  legDrag.cancel();
  if (view.getMode() == MapView::PANNING) freeMode.endPan();
}

void MapGestures::processTouch(const engine::TouchInput& touch, double now) {
  pinch.processTouch(touch);
  if (!pinch.isActive()) return;
  letGo();
  freeMode.keepAlive(now);
}

std::optional<ChartPosition> MapGestures::update(double now) {
  legDrag.checkLeg();
  freeMode.update(now);
  const std::optional<irr::core::vector2df> point = longTap.take(now);
  return point ? std::optional(view.toPosition(*point)) : std::nullopt;
}

void MapGestures::follow() {
  letGo();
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
