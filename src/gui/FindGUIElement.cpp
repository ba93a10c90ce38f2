#include "gui/FindGUIElement.h"

bool findGUIElement(irr::gui::IGUIElement* root, irr::gui::IGUIElement* wanted) {
  if (root == wanted) return true;
  for (irr::gui::IGUIElement* child : root->getChildren())
    if (findGUIElement(child, wanted)) return true;
  return false;
}
