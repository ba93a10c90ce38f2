/*
 * Climbs to the root, lifting each element among its siblings.
 */
#include "gui/BringToFront.h"

void bringToFrontRecursive(irr::gui::IGUIElement* element) {
  for (; element->getParent(); element = element->getParent()) element->getParent()->bringToFront(element);
}
