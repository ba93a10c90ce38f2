/*
 * Keeps the places of touches 0 and 1, and while both are down turns their distance into a zoom
 * and their middle into a pan. Both are worked out from the values that `begin` stored, not from
 * the last event.
 */
#include "map2d/gestures/Pinch.h"

void Pinch::processTouch(const engine::TouchInput& touch) {
  if (touch.ID >= fingers.size()) return;
  std::optional<irr::core::vector2df>& finger = fingers[touch.ID];
  const irr::core::vector2di point(touch.X, touch.Y);
  if (touch.Event == irr::ETIE_LEFT_UP) {
    if (isActive()) view.settle();
    finger.reset();
    isMouseOff = isMouseOff && (fingers[0] || fingers[1]);
  } else if (touch.Event == irr::ETIE_PRESSED_DOWN &&
             view.isInPanel(point - view.getPanel().UpperLeftCorner)) {
    finger = toFloatPixel(point);
    if (isActive()) begin();
  } else if (touch.Event == irr::ETIE_MOVED && finger) {
    finger = toFloatPixel(point);
    if (isActive()) follow();
  }
}

void Pinch::cancel() {
  if (isActive()) view.settle();
  fingers = {};
  isMouseOff = false;
}

void Pinch::begin() {
  view.settle();
  isMouseOff = true;
  isMoving = false;
  firstMiddle = getMiddle();
  firstDistance = getDistance();
  firstZoom = view.getZoom();
}

void Pinch::follow() {
  // Avoids a division by zero below. Fingers that part from 100 to 300 pixels double the zoom: 1 +
  // 0.5 * 200 / 100 = 2.
  if (firstDistance == 0) return;
  // Half as fast as the fingers part: in rough air that is fast enough.
  view.setZoom(firstZoom * (1 + 0.5 * (getDistance() - firstDistance) / firstDistance));
  if (view.getMode() == MapView::TRACK_UP) return;

  const irr::core::vector2df way = getMiddle() - firstMiddle;
  constexpr double travelShare = 0.1;
  if (isMoving) {
    view.setPan(way);
  } else if (way.getLength() > travelShare * view.getScreenScale()) {
    isMoving = true;
    // Softens the jump when the pan sets in: after a way of 80 pixels it starts at 40.
    firstMiddle += way / 2;
  }
}
