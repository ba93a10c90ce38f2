#pragma once

#include <algorithm>

#include "app/EventReceiver.h"

// Whether a page was so new that it has dropped the press of the latest tap. To be asked before a loop takes
// the events.
inline bool isTapDropped(EventReceiver& events) {
  const auto has = [&](irr::EMOUSE_INPUT_EVENT type) {
    return std::ranges::any_of(events.getEventQueue(), [type](const irr::SEvent& event) {
      return event.EventType == irr::EET_MOUSE_INPUT_EVENT && event.MouseInput.Event == type;
    });
  };
  return has(irr::EMIE_LMOUSE_LEFT_UP) && !has(irr::EMIE_LMOUSE_PRESSED_DOWN);
}
