#include "gui/elements/scrolling/MouseWheel.h"

#include "gui/elements/base/IAggregatableGUIElement.h"

// Rows, cells and their scroll bars hand the wheel on to the list that they lie in. A combo box must not get
// it, since the wheel would change its choice.
static bool takesWheel(const irr::gui::IGUIElement& element) {
  return element.getType() == irr::gui::EGUIET_LIST_BOX ||
         (element.getType() == irr::gui::EGUIET_ELEMENT &&
          dynamic_cast<const IAggregatableGUIElement*>(&element));
}

bool scrollUnderPointer(irr::gui::IGUIEnvironment* gui, const irr::SEvent& event) {
  if (event.EventType != irr::EET_MOUSE_INPUT_EVENT || event.MouseInput.Event != irr::EMIE_MOUSE_WHEEL)
    return false;
  irr::gui::IGUIElement* element =
      gui->getRootGUIElement()->getElementFromPoint({event.MouseInput.X, event.MouseInput.Y});
  while (element && !takesWheel(*element)) element = element->getParent();
  return element && element->OnEvent(event);
}
