// Questions that dialogs ask about an event.
#pragma once

#include "engine/Engine.h"

// True when the pilot lets go of the device's back key.
inline bool isBackKey(const irr::SEvent& event) {
  return event.EventType == irr::EET_KEY_INPUT_EVENT && event.KeyInput.Key == irr::KEY_BROWSER_BACK &&
         !event.KeyInput.PressedDown;
}

// The element may be deleted already: its pointer is only compared.
inline bool isFrom(const irr::gui::IGUIElement* element, irr::gui::EGUI_EVENT_TYPE type,
                   const irr::SEvent& event) {
  return event.EventType == irr::EET_GUI_EVENT && event.GUIEvent.EventType == type &&
         event.GUIEvent.Caller == element;
}

inline bool isClick(const irr::SEvent& event) {
  return event.EventType == irr::EET_GUI_EVENT && event.GUIEvent.EventType == irr::gui::EGET_BUTTON_CLICKED;
}

inline bool isClickOn(const irr::gui::IGUIElement* button, const irr::SEvent& event) {
  return isFrom(button, irr::gui::EGET_BUTTON_CLICKED, event);
}
