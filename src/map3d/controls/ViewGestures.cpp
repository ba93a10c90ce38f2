#include "map3d/controls/ViewGestures.h"

#include <utility>

using irr::core::recti;
using irr::core::vector2di;

static ViewPoint::Angles turnedBy(ViewPoint::Angles angles, const vector2di& pixels, const recti& panel) {
  constexpr double degreesAcrossPanel = 45;
  const double degreesPerPixel = degreesAcrossPanel / panel.getWidth();
  return {angles.yaw + pixels.X * degreesPerPixel, angles.pitch + pixels.Y * degreesPerPixel};
}

void ViewGestures::processTouch(const engine::TouchInput& touch, const recti& panel) {
  if (touch.ID >= fingers.size()) return;
  auto& finger = fingers[touch.ID];
  if (touch.Event == irr::ETIE_LEFT_UP) {
    finger.reset();
    wasPinch &= fingers[0] || fingers[1];
    return;
  }
  const bool isPress = touch.Event == irr::ETIE_PRESSED_DOWN;
  if (isPress ? !contains(panel, {touch.X, touch.Y}) : !finger) return;
  finger.emplace(touch.X, touch.Y);
  if (fingers[0] && fingers[1]) isPress ? beginPinch() : continuePinch();
}

void ViewGestures::beginPinch() {
  wasPinch = true;
  cancelDrag();
  distanceAtPinch = fingers[0]->getDistanceFrom(*fingers[1]);
  viewPoint.beginPinch();
}

// In another view the pinch begins anew, or the same fingers would throw it back at once.
void ViewGestures::continuePinch() {
  const ViewPoint::Mode before = viewPoint.getMode();
  if (distanceAtPinch > 0) viewPoint.pinch(fingers[0]->getDistanceFrom(*fingers[1]) / distanceAtPinch - 1);
  if (distanceAtPinch == 0 || viewPoint.getMode() != before) beginPinch();
}

void ViewGestures::processMouse(const irr::SEvent::SMouseInput& mouse, const recti& panel) {
  const vector2di point(mouse.X, mouse.Y);
  if (!viewPoint.isChasing()) return;
  if (mouse.Event == irr::EMIE_LMOUSE_PRESSED_DOWN) {
    // The release of an earlier drag may have been lost.
    viewPoint.orbit.yaw += std::exchange(viewPoint.dragged.yaw, 0);
    viewPoint.orbit.pitch += std::exchange(viewPoint.dragged.pitch, 0);
    pressed = contains(panel, point) ? std::optional(point) : std::nullopt;
  }
  if (!pressed) return;
  if (mouse.Event == irr::EMIE_MOUSE_MOVED) viewPoint.dragged = turnedBy({}, point - *pressed, panel);
  if (mouse.Event == irr::EMIE_LMOUSE_LEFT_UP) endDrag(point, panel);
}

void ViewGestures::endDrag(const vector2di& point, const recti& panel) {
  constexpr double longestTap = 0.02;  // of the panel's height
  const vector2di way = point - *pressed;
  if (std::hypot(way.X, way.Y) > longestTap * panel.getHeight())
    viewPoint.orbit = turnedBy(viewPoint.orbit, way, panel);
  else if (isTapEnabled)
    viewPoint.orbit = turnedBy(viewPoint.orbit, panel.getCenter() - point, panel);
  cancelDrag();
  isTapEnabled = true;
}

void ViewGestures::cancelDrag() {
  viewPoint.dragged = {};
  pressed.reset();
  isTapEnabled = false;
}
