/*
 * Turns characters into key codes and posts key events to the device; typeKey builds on
 * postKeyEvent.
 */
#include "gui/input/KeyEvents.h"

#include <cwctype>
#include <initializer_list>

irr::EKEY_CODE keyCodeOf(wchar_t character) {
  switch (character) {
    case L',':
      return irr::KEY_COMMA;
    case L'.':
      return irr::KEY_PERIOD;
    case L'-':
      return irr::KEY_MINUS;
    case L'=':
      // The layouts pair "=" with "+" as its shift character, so both share this code.
      return irr::KEY_ADD;
    default:  // the engine numbers letters and digits like ASCII
      // Letters need their capital's code: "a" (97) becomes 65.
      return static_cast<irr::EKEY_CODE>(std::towupper(character));
  }
}

void postKeyEvent(irr::IrrlichtDevice* device, const irr::SEvent::SKeyInput& input) {
  irr::SEvent event{};
  event.EventType = irr::EET_KEY_INPUT_EVENT;
  event.KeyInput = input;
  device->postEventFromUser(event);
}

void typeKey(irr::IrrlichtDevice* device, irr::EKEY_CODE key, wchar_t character, bool control) {
  constexpr bool shift = false;
  // The press must come before the release.
  for (const bool pressed : {true, false}) postKeyEvent(device, {character, key, pressed, shift, control});
}
