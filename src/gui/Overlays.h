// Whether elements of the GUI cover a place. A rectangle is covered when more than its edge is, and a point
// also by an element's edge.
#pragma once

#include "engine/Engine.h"

inline bool covers(const irr::gui::IGUIElement* element, const irr::core::recti& place) {
  return element->getAbsolutePosition().isRectCollided(place);
}
inline bool covers(const irr::gui::IGUIElement* element, const irr::core::vector2di& place) {
  return element->getAbsolutePosition().isPointInside(place);
}

template <class Place>
bool isCoveredByElement(const irr::gui::IGUIElement* element, const Place& place) {
  return engine::isTrulyVisible(element) && covers(element, place);
}

// Whether any visible element below the parent covers the place.
template <class Place>
bool isCoveredByElements(const irr::gui::IGUIElement* parent, const Place& place) {
  for (const irr::gui::IGUIElement* child : parent->getChildren())
    if (child->isVisible() && (covers(child, place) || isCoveredByElements(child, place))) return true;
  return false;
}
