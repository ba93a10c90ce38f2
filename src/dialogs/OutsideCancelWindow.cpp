#include "dialogs/OutsideCancelWindow.h"

#include "gui/ElementInUse.h"
#include "gui/TellParent.h"
#include "gui/windows/PlainWindow.h"

// The element lies inside of the modal layer, which would otherwise use up the touches beside the window.
OutsideCancelWindow::OutsideCancelWindow(irr::gui::IGUIEnvironment* gui, const irr::core::recti& place)
    : IGUIElement(irr::gui::EGUIET_ELEMENT, gui, gui->addModalScreen(nullptr), -1,
                  gui->getRootGUIElement()->getAbsolutePosition()),
      window(addPlainWindow(gui, place, false, this)) {
  drop();  // from now on only the tree of elements holds a reference
}

bool OutsideCancelWindow::OnEvent(const irr::SEvent& event) {
  const ElementInUse inUse(Environment, this);
  if (event.EventType != irr::EET_MOUSE_INPUT_EVENT) return IGUIElement::OnEvent(event);
  if (completesTap(event.MouseInput)) {
    tellParent(this, irr::gui::EGET_MESSAGEBOX_NO);
    remove();
  }
  return true;  // otherwise the modal layer would blink
}

// True when the finger has touched the screen beside the window, and is lifted beside it too.
bool OutsideCancelWindow::completesTap(const irr::SEvent::SMouseInput& mouse) {
  const bool isOutside = !window->getAbsolutePosition().isPointInside({mouse.X, mouse.Y});
  if (mouse.Event == irr::EMIE_LMOUSE_PRESSED_DOWN) isPressedOutside = isOutside;
  return mouse.Event == irr::EMIE_LMOUSE_LEFT_UP && isPressedOutside && isOutside;
}
