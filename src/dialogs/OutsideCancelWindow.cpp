#include "dialogs/OutsideCancelWindow.h"

#include "gui/ElementInUse.h"
#include "gui/TellParent.h"
#include "gui/windows/PlainWindow.h"

// Inside of the modal layer, which would keep the touches beside the window to itself.
OutsideCancelWindow::OutsideCancelWindow(irr::gui::IGUIEnvironment* gui, const irr::core::recti& place)
    : IGUIElement(irr::gui::EGUIET_ELEMENT, gui, gui->addModalScreen(nullptr), -1,
                  gui->getRootGUIElement()->getAbsolutePosition()),
      window(addPlainWindow(gui, place, false, this)) {
  drop();  // the tree's reference is the only one from now on
}

bool OutsideCancelWindow::OnEvent(const irr::SEvent& event) {
  const ElementInUse inUse(Environment, this);
  if (event.EventType != irr::EET_MOUSE_INPUT_EVENT) return IGUIElement::OnEvent(event);
  if (completesTap(event.MouseInput)) {
    tellParent(this, irr::gui::EGET_MESSAGEBOX_NO);
    remove();
  }
  return true;  // the modal layer would blink
}

// True when the finger has touched the screen beside the window and leaves it there.
bool OutsideCancelWindow::completesTap(const irr::SEvent::SMouseInput& mouse) {
  const bool isOutside = !window->getAbsolutePosition().isPointInside({mouse.X, mouse.Y});
  if (mouse.Event == irr::EMIE_LMOUSE_PRESSED_DOWN) isPressedOutside = isOutside;
  return mouse.Event == irr::EMIE_LMOUSE_LEFT_UP && isPressedOutside && isOutside;
}
