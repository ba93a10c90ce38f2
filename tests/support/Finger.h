// Touches, clicks and keys, as a pilot would make them.
#pragma once

#include <string>

#include "engine/Engine.h"

// A mouse event, for code that takes events without a device.
irr::SEvent mouseEvent(irr::EMOUSE_INPUT_EVENT type, int x, int y, bool isHeld = false);

// A finger on a device's screen. Its events go to the device, and so reach all that lies under the finger.
class Finger {
 public:
  explicit Finger(irr::IrrlichtDevice* device) : device(device) {}

  void press(int x, int y);
  void move(int x, int y);
  void lift();
  void tap(int x, int y);
  // Turns the mouse's wheel; positive values scroll towards the start.
  void turnWheel(int x, int y, float notches);

 private:
  void post(irr::EMOUSE_INPUT_EVENT type, float wheel = 0);

  irr::IrrlichtDevice* device;
  irr::core::vector2di place;
  bool isDown = false;
};

// Presses and releases the screen at this place, or in the middle of the element.
void tap(irr::IrrlichtDevice* device, int x, int y);
void tap(irr::IrrlichtDevice* device, const irr::gui::IGUIElement* element);
// The uppermost visible element with that text below `parent`; null if there is none.
irr::gui::IGUIElement* findByText(irr::gui::IGUIElement* parent, const std::wstring& text);
void pressKey(irr::IrrlichtDevice* device, irr::EKEY_CODE key);
