#pragma once

#include "gui/elements/base/Push.h"
#include "gui/elements/base/TapRecognizer.h"

// Derives from a kind of element one that does something when it is tapped. While it has the focus, the space
// bar and Enter count as a tap.
template <class Element>
class Tappable : public Element {
 public:
  using Element::Element;

 protected:
  virtual void onTap() = 0;
  bool isPressed() const { return tap.isPressed() && this->isEnabled(); }

  bool handleEvent(const irr::SEvent& event) override {
    const bool isTapped = (tap.handle(event, this->AbsoluteRect) || isPressedByKey(event)) &&
                          this->isEnabled() && engine::isTrulyVisible(this);
    const bool isHandled = Element::handleEvent(event);
    const bool isPress = event.EventType == irr::EET_MOUSE_INPUT_EVENT &&
                         event.MouseInput.Event == irr::EMIE_LMOUSE_PRESSED_DOWN;
    // No tap when the element's list was coasting, and the finger only stops it, or when the finger pushes
    // the list.
    if (this->isActivationLocked() && (isPress || isPush(tap.getWay(), this->Environment))) tap.cancel();
    if (!isTapped) return isHandled;
    onTap();
    return true;
  }

 private:
  bool isPressedByKey(const irr::SEvent& event) {
    const irr::SEvent::SKeyInput& key = event.KeyInput;
    return event.EventType == irr::EET_KEY_INPUT_EVENT && key.PressedDown &&
           (key.Key == irr::KEY_SPACE || key.Key == irr::KEY_RETURN) && this->Environment->hasFocus(this);
  }

  TapRecognizer tap;
};
