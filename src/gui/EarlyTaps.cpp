#include "gui/EarlyTaps.h"

#include "core/time/Timing.h"

// The engine hands out its events before this call. So those that it hands out after `isOver` was set have
// come later than that, however slow the frames are.
void EarlyTaps::update() {
  constexpr double timeToSeeThePage = 0.5;
  if (isDrawn && !firstDrawn) firstDrawn = getSecs();
  isDrawn = true;
  isOver = isOver || (firstDrawn && getSecs() - *firstDrawn >= timeToSeeThePage);
}

bool EarlyTaps::OnEvent(const irr::SEvent& event) {
  if (isOver) return false;
  if (event.EventType == irr::EET_KEY_INPUT_EVENT) return event.KeyInput.PressedDown;
  return event.EventType == irr::EET_MOUSE_INPUT_EVENT &&
         event.MouseInput.Event == irr::EMIE_LMOUSE_PRESSED_DOWN;
}
