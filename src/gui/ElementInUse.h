#pragma once

#include "engine/Engine.h"
#include "engine/Ref.h"

// Keeps an element and its children in memory while their code is running, even when they are removed
// meanwhile. An element that may be removed by its own click makes an ElementInUse at the beginning of its
// OnEvent.
//
// An element that was removed in that time isn't deleted at the end of the block, but when the GUI is drawn
// next: the click came from one of its children, whose code in the engine hasn't returned yet.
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
