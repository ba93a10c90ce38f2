// Whether elements of the GUI cover a place: a rectangle with more than its edge, or a point, edges included.
#pragma once

#include "engine/Engine.h"

inline bool covers(const irr::gui::IGUIElement* element, const irr::core::recti& place) {
  return element->getAbsolutePosition().isRectCollided(place);
}
inline bool covers(const irr::gui::IGUIElement* element, const irr::core::vector2di& place) {
  return element->getAbsolutePosition().isPointInside(place);
}

template <class Place>
bool isOverlayedBySingleGUIElement(const irr::gui::IGUIElement* element, const Place& place) {
  return engine::isTrulyVisible(element) && covers(element, place);
}

// By any visible element in the parent, however deep.
template <class Place>
bool isOverlayedByGUIElements(const irr::gui::IGUIElement* parent, const Place& place) {
  for (const irr::gui::IGUIElement* child : parent->getChildren())
    if (child->isVisible() && (covers(child, place) || isOverlayedByGUIElements(child, place))) return true;
  return false;
}
