/*
 * Scales a value by the distance between two fingers, always from the value and distance at the
 * start of the pinch, so that rounding does not add up over many moves.
 */
#include "infopanels/side/CeilingPinch.h"

double CeilingPinch::follow(const engine::TouchInput& touch, bool isOnPanel, double value) {
  if (touch.ID >= fingers.size()) return value;
  std::optional<irr::core::vector2df>& finger = fingers[touch.ID];
  const bool isPress = touch.Event == irr::ETIE_PRESSED_DOWN;
  if (touch.Event == irr::ETIE_LEFT_UP)
    finger.reset();
  else if (isPress ? isOnPanel : finger.has_value())
    finger.emplace(float(touch.X), float(touch.Y));
  if (!isUnderWay()) return value;
  // The press that completes the pair sets the reference: from 100 pixels and 3000, parting to 200
  // pixels gives 1500.
  if (isPress) {
    startDistance = getDistance();
    startValue = value;
  }
  // Fingers less than a pixel apart would give a useless ratio or a division by zero.
  const bool isMeasurable = startDistance >= 1 && getDistance() >= 1;
  return isMeasurable ? startValue * startDistance / getDistance() : value;
}
