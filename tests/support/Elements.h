#pragma once

#include <string>
#include <vector>

#include "gui/elements/widgets/BeautifulGUIText.h"

// All elements of that class below the parent, in the order of their creation.
template <class Element>
std::vector<Element*> findAll(const irr::gui::IGUIElement* parent) {
  std::vector<Element*> found;
  for (irr::gui::IGUIElement* child : parent->getChildren()) {
    if (auto* element = dynamic_cast<Element*>(child)) found.push_back(element);
    const auto below = findAll<Element>(child);
    found.insert(found.end(), below.begin(), below.end());
  }
  return found;
}

// The texts of all elements of class BeautifulGUIText below the parent.
inline std::vector<std::wstring> getTexts(const irr::gui::IGUIElement* parent) {
  std::vector<std::wstring> texts;
  for (const auto* text : findAll<BeautifulGUIText>(parent)) texts.push_back(text->getText());
  return texts;
}
