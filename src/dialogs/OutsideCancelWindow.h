#pragma once

#include "engine/Engine.h"

// A modal window that is removed when the pilot taps beside it. The element itself is invisible and covers
// the whole screen; getWindow gives the window.
//
// Create it with `new` and forget it: it belongs to the tree of elements. At a tap beside the window, the
// program's event receiver gets the GUI event EGET_MESSAGEBOX_NO, with this element as caller. Compare that
// pointer and never follow it.
class OutsideCancelWindow : public irr::gui::IGUIElement {
 public:
  OutsideCancelWindow(irr::gui::IGUIEnvironment* gui, const irr::core::recti& place);

  irr::gui::IGUIWindow* getWindow() const { return window; }
  bool OnEvent(const irr::SEvent& event) override;

 private:
  bool completesTap(const irr::SEvent::SMouseInput& mouse);

  irr::gui::IGUIWindow* window = nullptr;
  bool isPressedOutside = false;
};
