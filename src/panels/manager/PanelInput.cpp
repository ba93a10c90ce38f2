#include "panels/manager/PanelInput.h"

#include "gui/FindGUIElement.h"

bool PanelInput::isForPanels(const irr::SEvent& event) {
  if (event.EventType == irr::EET_TOUCH_INPUT_EVENT) return !isLocked;
  if (event.EventType != irr::EET_MOUSE_INPUT_EVENT) return true;
  const bool isStray = !isHeld && event.MouseInput.Event == irr::EMIE_LMOUSE_LEFT_UP;
  follow(event.MouseInput);
  return !isLocked && !isTakenByGUI && !isStray;
}

// The receiver of the press gets the rest of the gesture. So a panel sees the end of a drag that ends on a
// window, but not the release of a tap that has closed a window.
void PanelInput::follow(const irr::SEvent::SMouseInput& mouse) {
  const bool isPress = mouse.Event == irr::EMIE_LMOUSE_PRESSED_DOWN;
  if (isPress || !isHeld) isTakenByGUI = isOnGUI({mouse.X, mouse.Y});
  if (isPress) isHeld = true;
  if (mouse.Event == irr::EMIE_LMOUSE_LEFT_UP) isHeld = false;
}

bool PanelInput::isOnGUI(const irr::core::vector2di& point) const {
  for (const irr::gui::IGUIElement* element : gui->getRootGUIElement()->getChildren())
    if (isElementVisibleAt(element, point)) return true;
  return false;
}
