/*
 * Walks the GUI's tree, downwards to search or to test visibility, upwards to find out whether an
 * element still hangs on the root.
 */
#include "gui/FindGUIElement.h"

bool findGUIElement(irr::gui::IGUIElement* root, irr::gui::IGUIElement* wanted) {
  if (root == wanted) return true;
  for (irr::gui::IGUIElement* child : root->getChildren())
    if (findGUIElement(child, wanted)) return true;
  return false;
}

bool isInTree(const irr::gui::IGUIElement* element, irr::gui::IGUIEnvironment* gui) {
  while (element->getParent()) element = element->getParent();
  return element == gui->getRootGUIElement();
}

bool isElementVisibleAt(const irr::gui::IGUIElement* element, const irr::core::vector2di& point) {
  if (!element->isVisible()) return false;
  if (element->getAbsolutePosition().isPointInside(point)) return true;
  // A child may reach beyond its parent's rectangle, so a miss above doesn't settle it.
  for (const irr::gui::IGUIElement* child : element->getChildren())
    if (isElementVisibleAt(child, point)) return true;
  return false;
}
