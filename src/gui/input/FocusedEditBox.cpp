/*
 * Narrows the GUI's focus down to an edit box that the user can see.
 */
#include "gui/input/FocusedEditBox.h"

#include "gui/FindGUIElement.h"

irr::gui::IGUIEditBox* focusedEditBox(irr::gui::IGUIEnvironment* gui) {
  irr::gui::IGUIElement* focused = gui->getFocus();
  const bool isEditBox = focused && focused->getType() == irr::gui::EGUIET_EDIT_BOX;
  // The null test comes first, so the later tests and the cast get a real element.
  if (!isEditBox || !isInTree(focused, gui) || !engine::isTrulyVisible(focused)) return nullptr;
  return static_cast<irr::gui::IGUIEditBox*>(focused);
}
