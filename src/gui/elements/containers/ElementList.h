#pragma once

#include <vector>

#include "gui/elements/base/IAggregatableGUIElement.h"

// Elements that a container shows together, in the order of its layout. They belong to the engine's tree of
// elements.
class ElementList {
 public:
  void add(IAggregatableGUIElement* element) { elements.push_back(element); }
  // Does nothing when the element isn't in the list.
  void remove(const irr::gui::IGUIElement* element);

  bool holds(const irr::gui::IGUIElement* element) const;
  unsigned size() const { return unsigned(elements.size()); }
  IAggregatableGUIElement* operator[](unsigned index) const { return elements[index]; }
  auto begin() const { return elements.begin(); }
  auto end() const { return elements.end(); }

  // The index of the first element that is active; -1 when none is.
  int findActive() const;
  // Sends no events.
  void deactivateAllBut(const irr::gui::IGUIElement* element);
  void setActivationLock(bool locked);
  void setVisible(bool visible);

 private:
  std::vector<IAggregatableGUIElement*> elements;
};
