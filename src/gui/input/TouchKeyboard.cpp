/*
 * Turns mouse events on a block of keys at the bottom of the screen into key events for the
 * engine. The keys get their rectangles once, in the constructor, from the screen size at that
 * moment. processEvent and renderKeys both lead to emitEvent, the second for repeats, so a held
 * key repeats only while render is being called.
 */
#include "gui/input/TouchKeyboard.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "gui/ICommonAppContext.h"
#include "gui/input/FocusedEditBox.h"
#include "gui/input/KeyEvents.h"
#include "gui/input/TextPreview.h"
#include "gui/skin/Skin.h"
#include "gui/text/FontScale.h"

using irr::s32;
using irr::core::recti;

TouchKeyboard::TouchKeyboard(ICommonAppContext* context, const KeyboardDefinition& definition)
    : context(context),
      device(context->getIrrlichtDevice()),
      screen(device->getVideoDriver()->getScreenSize()),
      editTypes(definition.editTypes) {
  layOutKeys(definition);
}

static s32 toPixel(double length) { return s32(std::lround(length)); }

// The rows take at most half the screen's height: with 4 rows, a height of 480 and a recommended
// 50, a key gets min(60, 75) = 60, and the top edge lies at 480 - 240 = 240.
void TouchKeyboard::layOutKeys(const KeyboardDefinition& definition) {
  const std::size_t rows = definition.rows.size();
  const double keyHeight = std::min(0.5 * screen.Height / rows, 1.5 * context->getRecommendedButtonHeight());
  // The margin is counted in key widths: 10 columns and a margin of 1 divide 1200 pixels into keys
  // of 100, starting at x = 100.
  const double keyWidth = screen.Width / (definition.columns + 2 * definition.margin);
  const double firstX = definition.margin * keyWidth;
  double y = screen.Height - rows * keyHeight;
  margin = toPixel(firstX);
  top = toPixel(y);
  constexpr double labelShare = 0.75;
  labelBox = {irr::u32(labelShare * keyWidth), irr::u32(labelShare * keyHeight)};

  for (const std::vector<KeyDefinition>& row : definition.rows) {
    double x = firstX;
    for (const KeyDefinition& key : row) {
      // Positions stay fractional and each edge is rounded by itself, so neighbours meet without
      // gaps. From 0, keys 33.4 wide have their edges at 0, 33, 67 and 100.
      const double endX = x + key.width * keyWidth;
      keys.emplace_back(context, key, recti(toPixel(x), toPixel(y), toPixel(endX), toPixel(y + keyHeight)));
      x = endX;
    }
    y += keyHeight;
  }
}

void TouchKeyboard::OnSelect() {
  for (TouchKey& key : keys) key.reset();
}

void TouchKeyboard::OnDeselect() { OnSelect(); }

// False for the mouse at or below the top edge, even where there is no key.
bool TouchKeyboard::processEvent(const irr::SEvent& event) {
  if (event.EventType != irr::EET_MOUSE_INPUT_EVENT) return true;
  for (TouchKey& key : keys)
    if (key.processMouseEvent(event.MouseInput)) emitEvent(key);
  return event.MouseInput.Y < top;
}

// Keys that type no character. When a finger slides onto one of them, the character that it has typed before
// stays.
static bool leavesTextAlone(irr::EKEY_CODE key) {
  constexpr std::array keys = {irr::KEY_LEFT, irr::KEY_RIGHT, irr::KEY_RETURN, irr::KEY_BACK, irr::KEY_SHIFT};
  return std::find(keys.begin(), keys.end(), key) != keys.end();
}

// Sliding from A to S sends a backspace and then the S; in the other order the backspace would
// remove the S.
void TouchKeyboard::emitEvent(const TouchKey& key) {
  const irr::SEvent::SKeyInput input = key.getEvent();
  // The finger has slipped onto this key from another one, which has already typed the wrong character.
  if (input.PressedDown && key.mousePressedDownOutside() && !leavesTextAlone(input.Key))
    typeKey(device, irr::KEY_BACK);
  postKeyEvent(device, input);
  // Shift switches when it is let go, and any event of another key ends it. The keys learn of it
  // in the next renderKeys.
  if (input.Key != irr::KEY_SHIFT)
    isShiftOn = false;
  else if (!input.PressedDown)
    isShiftOn = !isShiftOn;
}

void TouchKeyboard::render() {
  FlexibleFont& font = *context->getFlexibleFont();
  // Lives until render returns, so it spans the keys and the preview.
  const FontScale scale(font, L"O", labelBox);
  renderKeys(font);
  renderPreview(font);
  renderMargins();
}

void TouchKeyboard::renderKeys(FlexibleFont& font) {
  for (TouchKey& key : keys) {
    key.setShiftPressed(isShiftOn);
    key.render(font, colour);
    if (key.isRepeatDue()) emitEvent(key);
  }
}

// The text above the keys lets the page shine through.
static irr::video::SColor translucent(irr::video::SColor colour) {
  constexpr irr::u32 mostAlpha = 200;
  colour.setAlpha(std::min(colour.getAlpha(), mostAlpha));
  return colour;
}

void TouchKeyboard::renderPreview(FlexibleFont& font) const {
  constexpr s32 padding = 4;
  const s32 height = s32(font.getDimension(L"O").Height) + padding;
  drawTextPreview(device->getVideoDriver(), focusedEditBox(device->getGUIEnvironment()), font,
                  {0, top - height, screen.Width, top}, translucent(colour));
}

void TouchKeyboard::renderMargins() const {
  // A margin that rounds to 0 pixels leaves nothing to cover.
  if (margin < 1) return;
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  // The margins are opaque, because a button that showed through couldn't be tapped.
  const irr::video::SColor solid = context->getSkin().getColor("window");
  driver->draw2DRectangle(solid, {0, top, margin, screen.Height});
  driver->draw2DRectangle(solid, {screen.Width - margin, top, screen.Width, screen.Height});
}
