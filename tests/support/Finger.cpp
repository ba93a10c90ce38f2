/*
 * Posts mouse and key events to a device as if a user had made them. A `Finger` keeps its place
 * and whether it is down, and each event is made from this state; the free functions build on it
 * to tap elements.
 */
#include "support/Finger.h"

#include <initializer_list>

irr::SEvent mouseEvent(irr::EMOUSE_INPUT_EVENT type, int x, int y, bool isHeld) {
  irr::SEvent event{};
  event.EventType = irr::EET_MOUSE_INPUT_EVENT;
  event.MouseInput.Event = type;
  event.MouseInput.X = x;
  event.MouseInput.Y = y;
  event.MouseInput.ButtonStates = isHeld ? irr::EMBSM_LEFT : 0;
  return event;
}

void Finger::post(irr::EMOUSE_INPUT_EVENT type, float wheel) {
  irr::SEvent event = mouseEvent(type, place.X, place.Y, isDown);
  event.MouseInput.Wheel = wheel;
  device->postEventFromUser(event);
}

void Finger::press(int x, int y) {
  place.set(x, y);
  isDown = true;
  post(irr::EMIE_LMOUSE_PRESSED_DOWN);
}

void Finger::move(int x, int y) {
  place.set(x, y);
  post(irr::EMIE_MOUSE_MOVED);
}

void Finger::lift() {
  // The state changes before the event is posted, so a release reports no held button, just as a
  // press reports the left one.
  isDown = false;
  post(irr::EMIE_LMOUSE_LEFT_UP);
}

void Finger::tap(int x, int y) {
  press(x, y);
  lift();
}

void Finger::turnWheel(int x, int y, float notches) {
  place.set(x, y);
  post(irr::EMIE_MOUSE_WHEEL, notches);
}

void tap(irr::IrrlichtDevice* device, int x, int y) { Finger(device).tap(x, y); }

void tap(irr::IrrlichtDevice* device, const irr::gui::IGUIElement* element) {
  const irr::core::position2di middle = element->getAbsolutePosition().getCenter();
  tap(device, middle.X, middle.Y);
}

// Searches from the last child to the first and children before their parent, so that the
// uppermost match wins. Hidden elements are skipped with all that is below them.
irr::gui::IGUIElement* findByText(irr::gui::IGUIElement* parent, const std::wstring& text) {
  if (!parent->isVisible()) return nullptr;
  const auto& children = parent->getChildren();
  for (auto child = children.getLast(); child != children.end(); --child)
    if (irr::gui::IGUIElement* found = findByText(*child, text)) return found;
  return parent->getText() == text ? parent : nullptr;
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
