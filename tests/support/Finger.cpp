#include "support/Finger.h"

void tap(irr::IrrlichtDevice* device, int x, int y) {
  irr::SEvent event{};
  event.EventType = irr::EET_MOUSE_INPUT_EVENT;
  event.MouseInput.X = x;
  event.MouseInput.Y = y;
  event.MouseInput.Event = irr::EMIE_LMOUSE_PRESSED_DOWN;
  event.MouseInput.ButtonStates = irr::EMBSM_LEFT;
  device->postEventFromUser(event);
  event.MouseInput.Event = irr::EMIE_LMOUSE_LEFT_UP;
  event.MouseInput.ButtonStates = 0;
  device->postEventFromUser(event);
}

void tap(irr::IrrlichtDevice* device, const irr::gui::IGUIElement* element) {
  const irr::core::position2di middle = element->getAbsolutePosition().getCenter();
  tap(device, middle.X, middle.Y);
}

void pressKey(irr::IrrlichtDevice* device, irr::EKEY_CODE key) {
  irr::SEvent event{};
  event.EventType = irr::EET_KEY_INPUT_EVENT;
  event.KeyInput.Key = key;
  event.KeyInput.PressedDown = true;
  device->postEventFromUser(event);
  event.KeyInput.PressedDown = false;
  device->postEventFromUser(event);
}
