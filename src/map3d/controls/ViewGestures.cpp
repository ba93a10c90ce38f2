/*
 * Turns touches and mouse events into changes of the view point. A pinch is measured against its
 * beginning and takes precedence over a drag. A drag is kept apart in `dragged` while the finger
 * moves and is added to `orbit` when it ends, so it can be dropped without a trace.
 */
#include "map3d/controls/ViewGestures.h"

#include <utility>

#include "core/math/Rectangles.h"

using irr::core::recti;
using irr::core::vector2di;

// Both directions use the panel's width, so a pixel turns equally far in each: at 900 pixels, 20
// of them make 1 degree.
static ViewPoint::Angles turnedBy(ViewPoint::Angles angles, const vector2di& pixels, const recti& panel) {
  constexpr double degreesAcrossPanel = 45;
  const double degreesPerPixel = degreesAcrossPanel / panel.getWidth();
  return {angles.yaw + pixels.X * degreesPerPixel, angles.pitch + pixels.Y * degreesPerPixel};
}

void ViewGestures::processTouch(const engine::TouchInput& touch, const recti& panel) {
  const Pinch::Change change = pinch.processTouch(touch, contains(panel, {touch.X, touch.Y}));
  if (change == Pinch::BEGUN) beginPinch();
  if (change == Pinch::MOVED) continuePinch();
}

// The first finger may have begun a drag before the second came down, so that is undone. The pinch
// and the view point must start together, as the growth counts from the values stored here.
void ViewGestures::beginPinch() {
  cancelDrag();
  pinch.beginAnew();
  viewPoint.beginPinch();
}

// When the pinch has changed the kind of view, it begins anew. Otherwise the next movement of the fingers
// would change the view back at once.
void ViewGestures::continuePinch() {
  const ViewPoint::Mode before = viewPoint.getMode();
  const std::optional<double> spread = pinch.getSpread();
  // The spread is a ratio: 1.5 times the first distance is a growth of 0.5.
  if (spread) viewPoint.pinch(*spread - 1);
  if (!spread || viewPoint.getMode() != before) beginPinch();
}

void ViewGestures::processMouse(const irr::SEvent::SMouseInput& mouse, const recti& panel) {
  const vector2di point(mouse.X, mouse.Y);
  if (!viewPoint.isChasing()) return;
  // A drag left over is added to the orbit, so the picture doesn't jump when the new one starts
  // from zero. A press outside the panel starts none.
  if (mouse.Event == irr::EMIE_LMOUSE_PRESSED_DOWN) {
    // The release of an earlier drag may have been lost.
    viewPoint.orbit.yaw += std::exchange(viewPoint.dragged.yaw, 0);
    viewPoint.orbit.pitch += std::exchange(viewPoint.dragged.pitch, 0);
    pressed = contains(panel, point) ? std::optional(point) : std::nullopt;
  }
  if (!pressed) return;
  // Measured from the press, not from the last movement, so it replaces the earlier value instead
  // of adding to it.
  if (mouse.Event == irr::EMIE_MOUSE_MOVED) viewPoint.dragged = turnedBy({}, point - *pressed, panel);
  if (mouse.Event == irr::EMIE_LMOUSE_LEFT_UP) endDrag(point, panel);
}

void ViewGestures::endDrag(const vector2di& point, const recti& panel) {
  constexpr double longestTap = 0.02;  // share of the panel's height
  const vector2di way = point - *pressed;
  // In a panel 600 pixels high, a way of up to 12 pixels is a tap. A tap turns the view by the way
  // from the finger to the centre, as if that point had been dragged there.
  if (std::hypot(way.X, way.Y) > longestTap * panel.getHeight())
    viewPoint.orbit = turnedBy(viewPoint.orbit, way, panel);
  else if (isTapEnabled)
    viewPoint.orbit = turnedBy(viewPoint.orbit, panel.getCenter() - point, panel);
  cancelDrag();
  // Must follow cancelDrag, which forbids the next tap.
  isTapEnabled = true;
}

void ViewGestures::cancelDrag() {
  viewPoint.dragged = {};
  pressed.reset();
  isTapEnabled = false;
}
