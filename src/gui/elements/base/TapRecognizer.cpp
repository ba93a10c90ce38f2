/*
 * Follows the finger through its mouse events and reports a tap at the release.
 */
#include "gui/elements/base/TapRecognizer.h"

#include <utility>

bool TapRecognizer::handle(const irr::SEvent& event, const irr::core::recti& place) {
  if (event.EventType != irr::EET_MOUSE_INPUT_EVENT) return false;
  finger.set(event.MouseInput.X, event.MouseInput.Y);
  if (event.MouseInput.Event == irr::EMIE_LMOUSE_PRESSED_DOWN) {
    placeAtPress = place;
    fingerAtPress = finger;
    pressed = place.isPointInside(finger);
    return false;
  }
  // Once lost, the press doesn't come back: a finger that leaves and returns makes no tap.
  pressed = pressed && place.isPointInside(finger) && placeAtPress.isPointInside(finger);
  return event.MouseInput.Event == irr::EMIE_LMOUSE_LEFT_UP && std::exchange(pressed, false);
}
