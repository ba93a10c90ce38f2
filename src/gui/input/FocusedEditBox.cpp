#include "gui/input/FocusedEditBox.h"

static bool isOnScreen(const irr::gui::IGUIElement* element, const irr::gui::IGUIElement* root) {
  while (element && element != root) element = element->getParent();
  return element != nullptr;
}

irr::gui::IGUIEditBox* focusedEditBox(irr::gui::IGUIEnvironment* gui) {
  irr::gui::IGUIElement* focused = gui->getFocus();
  const bool isEditBox = focused && focused->getType() == irr::gui::EGUIET_EDIT_BOX;
  if (!isEditBox || !isOnScreen(focused, gui->getRootGUIElement()) || !engine::isTrulyVisible(focused))
    return nullptr;
  return static_cast<irr::gui::IGUIEditBox*>(focused);
}
