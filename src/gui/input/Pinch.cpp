/*
 * Follows two fingers by their touch IDs, 0 and 1, and reports when the pair begins, moves or
 * ends.
 */
#include "gui/input/Pinch.h"

Pinch::Change Pinch::processTouch(const engine::TouchInput& touch, bool isOnPanel) {
  if (touch.ID >= fingers.size()) return NONE;
  std::optional<irr::core::vector2df>& finger = fingers[touch.ID];
  if (touch.Event == irr::ETIE_LEFT_UP) {
    const bool wasActive = isActive();
    finger.reset();
    hasBeenActive &= fingers[0] || fingers[1];
    return wasActive ? ENDED : NONE;
  }
  const bool isPress = touch.Event == irr::ETIE_PRESSED_DOWN;
  // A finger that went down outside the panel has no stored point, so its moves are ignored.
  if (isPress ? !isOnPanel : !finger) return NONE;
  finger.emplace(irr::f32(touch.X), irr::f32(touch.Y));
  if (!isActive()) return NONE;
  if (!isPress) return MOVED;
  hasBeenActive = true;
  beginAnew();
  return BEGUN;
}

std::optional<double> Pinch::getSpread() const {
  // Fingers that began 100 apart and are now 150 apart give 1.5. A first distance of 0 can't be
  // divided by.
  return firstDistance > 0 ? std::optional(getDistance() / firstDistance) : std::nullopt;
}
