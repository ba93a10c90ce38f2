#pragma once

#include "gui/input/KeyboardDefinition.h"

class FlexibleFont;
class ICommonAppContext;

// A key on the screen, pressed by a finger or the mouse.
class TouchKey {
 public:
  TouchKey(ICommonAppContext* context, const KeyDefinition& definition, const irr::core::recti& rectangle);

  // The key's lower and right edges belong to the neighbours.
  bool contains(const irr::SEvent::SMouseInput& mouse) const;
  // True when the mouse event has pressed or released the key; getEvent() tells which. A finger that slides
  // off the key releases it.
  bool processMouseEvent(const irr::SEvent::SMouseInput& mouse);
  const irr::SEvent::SKeyInput& getEvent() const { return event; }
  // Whether the button was already held when the mouse came to the key.
  bool mousePressedDownOutside() const { return pressedOutside; }
  // Releases the key without an event.
  void reset();

  void setShiftPressed(bool pressed);
  void render(FlexibleFont& font, irr::video::SColor colour) const;
  // True when the key is held and must be typed again now. The pause between the repetitions gets shorter.
  // Call it once a frame.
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
  double pressTime = 0, lastRepeat = 0;  // lastRepeat is counted from pressTime
};

// The colour's red, green and blue times the factor.
irr::video::SColor shade(irr::video::SColor colour, double factor);
