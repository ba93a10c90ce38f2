#pragma once

#include "engine/Engine.h"
#include "engine/Ref.h"

// Keeps an element and its children in memory while code of theirs is running, whoever removes them
// meanwhile. An element that may go away inside its own click begins its OnEvent with one.
//
// What has been removed at the end of the block stays until the GUI is drawn the next time: the click came
// from a child of the element, and the engine's code for it hasn't returned yet.
class ElementInUse {
 public:
  ElementInUse(irr::gui::IGUIEnvironment* gui, irr::gui::IGUIElement* element);
  ~ElementInUse();
  ElementInUse(const ElementInUse&) = delete;
  ElementInUse& operator=(const ElementInUse&) = delete;

 private:
  irr::gui::IGUIEnvironment* gui;
  engine::Ref<irr::gui::IGUIElement> element;
};
