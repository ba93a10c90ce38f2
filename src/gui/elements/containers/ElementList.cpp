/*
 * Applies one action to a whole group of elements. The list holds bare pointers and no references,
 * so an element must be removed from it before it is destroyed.
 */
#include "gui/elements/containers/ElementList.h"

#include <algorithm>

// Compares only addresses and never looks into the element.
void ElementList::remove(const irr::gui::IGUIElement* element) { std::erase(elements, element); }

bool ElementList::holds(const irr::gui::IGUIElement* element) const {
  return std::find(elements.begin(), elements.end(), element) != elements.end();
}

int ElementList::findActive() const {
  const auto found =
      std::find_if(elements.begin(), elements.end(), [](const auto* element) { return element->isActive(); });
  return found == elements.end() ? -1 : int(found - elements.begin());
}

void ElementList::deactivateAllBut(const irr::gui::IGUIElement* chosen) {
  for (auto* element : elements)
    if (element != chosen) element->setActive(false, false);
}

void ElementList::setActivationLock(bool locked) {
  for (auto* element : elements) element->setActivationLock(locked);
}

void ElementList::setVisible(bool visible) {
  for (auto* element : elements) element->setVisible(visible);
}
