#pragma once

#include "gui/input/KeyboardDefinition.h"

class FlexibleFont;
class ICommonAppContext;

// A key on the screen, pressed by a finger or the mouse.
class TouchKey {
 public:
  TouchKey(ICommonAppContext* context, const KeyDefinition& definition, const irr::core::recti& rectangle);

  // Its lower and right edges belong to the neighbours.
  bool contains(const irr::SEvent::SMouseInput& mouse) const;
  // True when this has pressed or released the key; getEvent() tells which. A finger that slides off releases
  // it.
  bool processMouseEvent(const irr::SEvent::SMouseInput& mouse);
  const irr::SEvent::SKeyInput& getEvent() const { return event; }
  // Whether the button was already held when the mouse came to the key.
  bool mousePressedDownOutside() const { return pressedOutside; }
  // Lets go of the key without an event.
  void reset();

  void setShiftPressed(bool pressed);
  void render(FlexibleFont& font, irr::video::SColor colour) const;
  // True when the held key is to be typed once more; faster and faster. Ask once a frame.
  bool isRepeatDue();

 private:
  void drawImage() const;
  irr::core::recti getShiftCorner() const;
  void drawLabels(FlexibleFont& font, irr::video::SColor shiftColour) const;

  ICommonAppContext* context;
  irr::video::IVideoDriver* driver;
  wchar_t character, shiftCharacter;
  irr::core::recti rectangle;
  irr::video::ITexture* image = nullptr;
  irr::SEvent::SKeyInput event;
  bool pressedOutside = false;
  double pressTime = 0, lastRepeat = 0;  // the repeat is counted from the press
};

// The colour's red, green and blue times the factor.
irr::video::SColor shade(irr::video::SColor colour, double factor);
