#pragma once

#include "engine/Engine.h"

// Tells a tap on an element from a push. For a tap the finger must stay on the element, and also on the place
// where the element was when the finger went down.
class TapRecognizer {
 public:
  // Takes each mouse event with the element's place at that time. True when it completes a tap.
  bool handle(const irr::SEvent& event, const irr::core::recti& place);
  void cancel() { pressed = false; }
  bool isPressed() const { return pressed; }
  // How far the finger has moved since it went down.
  irr::core::vector2di getWay() const { return finger - fingerAtPress; }

 private:
  bool pressed = false;
  irr::core::recti placeAtPress;
  irr::core::vector2di finger, fingerAtPress;
};
