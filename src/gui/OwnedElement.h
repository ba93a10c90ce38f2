#pragma once

#include "gui/ElementInUse.h"

// Owns an element of the GUI: the destructor takes it off the screen, and may do so while code of the element
// is running.
template <class Element>
class OwnedElement {
 public:
  OwnedElement(irr::gui::IGUIEnvironment* gui, Element* element)
      : gui(gui), element(engine::Ref<Element>::share(element)) {}
  ~OwnedElement() {
    const ElementInUse inUse(gui, element.get());
    element->remove();
  }
  OwnedElement(const OwnedElement&) = delete;
  OwnedElement& operator=(const OwnedElement&) = delete;

  Element* get() const { return element.get(); }
  Element* operator->() const { return element.get(); }

 private:
  irr::gui::IGUIEnvironment* gui;
  engine::Ref<Element> element;
};
