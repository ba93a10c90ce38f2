#include "gui/input/TouchKey.h"

#include <algorithm>
#include <cwctype>

#include "core/math/Rectangles.h"
#include "core/time/Timing.h"
#include "gui/EngineHelpers.h"
#include "gui/ICommonAppContext.h"
#include "gui/draw/Drawer2D.h"
#include "gui/text/FontScale.h"

using irr::core::recti;
using irr::video::SColor;

SColor shade(SColor colour, double factor) {
  return SColor(colour.getAlpha(), irr::u32(colour.getRed() * factor), irr::u32(colour.getGreen() * factor),
                irr::u32(colour.getBlue() * factor));
}

TouchKey::TouchKey(ICommonAppContext* context, const KeyDefinition& definition, const recti& rectangle)
    : context(context),
      driver(context->getIrrlichtDevice()->getVideoDriver()),
      character(definition.character),
      shiftCharacter(definition.shiftCharacter),
      rectangle(rectangle),
      event{definition.character, definition.key, false, false, false} {
  if (!definition.image.empty()) image = getPictureTexture(driver, context->getPath(definition.image));
}

bool TouchKey::contains(const irr::SEvent::SMouseInput& mouse) const {
  return ::contains(rectangle, {mouse.X, mouse.Y});
}

bool TouchKey::processMouseEvent(const irr::SEvent::SMouseInput& mouse) {
  const bool wasPressed = event.PressedDown;
  if (!contains(mouse)) {
    pressedOutside = mouse.isLeftPressed();
    event.PressedDown = false;
    return wasPressed;
  }
  if (mouse.Event == irr::EMIE_LMOUSE_PRESSED_DOWN) {
    event.PressedDown = true;
    pressTime = getSecs();
    lastRepeat = 0;
    return true;
  }
  if (mouse.Event == irr::EMIE_LMOUSE_LEFT_UP) {
    event.PressedDown = false;
    pressedOutside = false;
    return true;
  }
  return false;
}

void TouchKey::reset() { event.PressedDown = pressedOutside = false; }

void TouchKey::setShiftPressed(bool pressed) {
  event.Shift = pressed;
  event.Char = pressed ? shiftCharacter : character;
}

bool TouchKey::isRepeatDue() {
  if (!event.PressedDown) return false;
  // In seconds. The pause shrinks evenly from the longest to the shortest within one second.
  constexpr double longestPause = 1, shortestPause = 0.1, shrinksFrom = 0.5, shrinksFor = 1;
  const double held = getSecs() - pressTime;
  const double pause = longestPause - (longestPause - shortestPause) * (held - shrinksFrom) / shrinksFor;
  if (held - lastRepeat < std::clamp(pause, shortestPause, longestPause)) return false;
  lastRepeat = held;
  return true;
}

void TouchKey::render(FlexibleFont& font, SColor colour) const {
  SColor surface = colour;
  if (event.PressedDown) {
    surface = shade(colour, 0.75);
    surface.setAlpha(255);
  }
  SColor edge = shade(surface, 0.5);
  edge.setAlpha(255);
  driver->draw2DRectangle(surface, rectangle);
  // The outline lies one pixel inside. The engine draws its lower and right lines at the coordinates of the
  // lower right corner, which already belongs to the neighbours.
  driver->draw2DRectangleOutline({rectangle.UpperLeftCorner + 1, rectangle.LowerRightCorner - 2}, edge);
  if (image)
    drawImage();
  else
    drawLabels(font, edge);
}

void TouchKey::drawImage() const {
  const irr::core::dimension2du size = image->getOriginalSize();
  Drawer2D* drawer = context->getDrawer();
  drawer->setTextureWrap(irr::video::ETC_CLAMP_TO_EDGE, irr::video::ETC_CLAMP_TO_EDGE);
  drawer->draw(image, fitRatio(rectangle, irr::f32(size.Width) / size.Height));
  drawer->setTextureWrap(irr::video::ETC_REPEAT, irr::video::ETC_REPEAT);
}

// The place of the small label: the key's upper left quarter. On narrow keys it is only a third of the width,
// since the large label takes the middle third.
recti TouchKey::getShiftCorner() const {
  const bool isNarrow = 2 * rectangle.getWidth() < 3 * rectangle.getHeight();
  const irr::core::dimension2di size(rectangle.getWidth() / (isNarrow ? 3 : 2), rectangle.getHeight() / 2);
  return {rectangle.UpperLeftCorner, size};
}

void TouchKey::drawLabels(FlexibleFont& font, SColor shiftColour) const {
  const SColor black(0xFF000000);
  const wchar_t label[] = {event.Char, 0}, shiftLabel[] = {shiftCharacter, 0};
  font.draw(label, rectangle, black, true, true, &rectangle);
  // Letters show no small label, as it would only be their capital.
  if (event.Shift || !shiftCharacter || std::iswlower(character)) return;
  const recti corner = getShiftCorner();
  const FontScale scale(font, shiftLabel, irr::core::dimension2du(corner.getSize()));
  font.draw(shiftLabel, corner, shiftColour, true, true, &corner);
}
