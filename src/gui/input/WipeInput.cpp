/*
 * Changes the last character of the focused edit box by the vertical distance that a finger slides
 * on the wheel. processEvent offers each mouse event to the keys and then to the wheel, where a
 * press begins a turn, moves go through turnTo to replaceLastCharacter, and a release ends it. The
 * text itself isn't kept here: it is read from the edit box each time and changed only by key
 * events. `turn` is set just while a finger that was put down on the wheel stays there.
 */
#include "gui/input/WipeInput.h"

#include <cmath>
#include <cwctype>

#include "gui/ICommonAppContext.h"
#include "gui/input/EditType.h"
#include "gui/input/FocusedEditBox.h"
#include "gui/input/KeyEvents.h"
#include "gui/input/StandardKeys.h"
#include "gui/input/TextPreview.h"
#include "gui/text/FontScale.h"

using irr::core::recti;

// Signed, so that the subtractions from it can't wrap around.
static irr::s32 screenWidth(irr::IrrlichtDevice* device) {
  return irr::s32(device->getVideoDriver()->getScreenSize().Width);
}

// The wheel and the keys are computed from the context, the device and the key size, so these
// members have to stay declared before them. With keys of 50 by 50 on a screen of 800 by 480, the
// wheel covers x from 750 to 800 and y from 50 to 480, and the keys start at x = 750, 700 and 650.
WipeInput::WipeInput(ICommonAppContext* context)
    : context(context),
      device(context->getIrrlichtDevice()),
      keyWidth(irr::s32(1.25 * context->getRecommendedButtonWidth())),
      keyHeight(irr::s32(1.25 * context->getRecommendedButtonHeight())),
      wheel(screenWidth(device) - keyWidth, keyHeight, screenWidth(device),
            irr::s32(device->getVideoDriver()->getScreenSize().Height)),
      keys{makeKey(rightKey, 1), makeKey(backspaceKey, 2), makeKey(enterKey, 3)} {}

TouchKey WipeInput::makeKey(const KeyDefinition& definition, int placeFromRight) const {
  const irr::s32 x = screenWidth(device) - placeFromRight * keyWidth;
  return {context, definition, recti(x, 0, x + keyWidth, keyHeight)};
}

void WipeInput::OnSelect() {
  for (TouchKey& key : keys) key.reset();
}

void WipeInput::OnDeselect() { OnSelect(); }

bool WipeInput::isPreferredInput(int editType) const {
  return editType == INT_EDIT || editType == DOUBLE_EDIT || editType == STRING_EDIT ||
         editType == DESTINATION_EDIT;
}

// The edit box's id is its edit type; without a focused box the full set is used. The strings are
// static, so the returned reference stays valid.
const std::wstring& WipeInput::getCharacters() const {
  static const std::wstring whole = L"0123456789-", decimal = L"0123456789.-",
                            all = L"ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";
  const irr::gui::IGUIEditBox* box = focusedEditBox(device->getGUIEnvironment());
  const int type = box ? box->getID() : STRING_EDIT;
  return type == INT_EDIT ? whole : type == DOUBLE_EDIT ? decimal : all;
}

bool WipeInput::processEvent(const irr::SEvent& event) {
  if (event.EventType != irr::EET_MOUSE_INPUT_EVENT) return true;
  const irr::SEvent::SMouseInput& mouse = event.MouseInput;
  bool isOnKey = false;
  for (TouchKey& key : keys) {
    if (key.processMouseEvent(mouse)) emitEvent(key);
    isOnKey = isOnKey || key.contains(mouse);
  }
  if (wheel.isPointInside({mouse.X, mouse.Y})) {
    processWheelEvent(mouse);
    return false;
  }
  // Leaving the wheel ends the turn. A finger that slides back onto it changes nothing until it is
  // put down again.
  turn.reset();
  brightness = 1;
  return !isOnKey;
}

void WipeInput::emitEvent(const TouchKey& key) {
  // A finger that slides off the wheel onto a key mustn't type, delete or finish.
  if (key.mousePressedDownOutside()) return;
  irr::SEvent::SKeyInput input = key.getEvent();
  if (input.Key == rightKey.key) {
    // A new character, for the wheel to change.
    input.Char = getCharacters().front();
    input.Key = keyCodeOf(input.Char);
  }
  postKeyEvent(device, input);
}

void WipeInput::processWheelEvent(const irr::SEvent::SMouseInput& mouse) {
  if (mouse.Event == irr::EMIE_LMOUSE_PRESSED_DOWN) {
    turn = beginTurn(mouse.Y);
    // The same value that turnTo gives for no movement, 1 - 0.5, so the first move doesn't make
    // the wheel flash.
    brightness = 0.5;
  } else if (mouse.Event == irr::EMIE_LMOUSE_LEFT_UP) {
    turn.reset();
    brightness = 1;
  } else if (mouse.Event == irr::EMIE_MOUSE_MOVED && turn) {
    turnTo(mouse.Y);
  }
}

// For "Ab" the turn starts at index 1, the place of B, with 1 character before it. Text that is
// empty or ends in a character that isn't on the wheel starts at index 0.
WipeInput::Turn WipeInput::beginTurn(int y) const {
  const irr::gui::IGUIEditBox* box = focusedEditBox(device->getGUIEnvironment());
  const std::wstring text = box ? box->getText() : L"";
  if (text.empty()) return {y, 0, 0};
  const std::size_t index = getCharacters().find(wchar_t(std::towupper(text.back())));
  return {y, index == std::wstring::npos ? 0 : int(index), irr::u32(text.size() - 1)};
}

// Counts from the start of the turn and not from the last move, so rounding errors don't add up.
// On a wheel 400 high a character takes 40 pixels, and sliding up goes forward: 50 pixels up from
// A give 1.25 + 0.5 = 1.75 steps, hence B, at a brightness of 0.25.
void WipeInput::turnTo(int y) {
  constexpr double charactersPerHeight = 10;
  const double steps = charactersPerHeight * (turn->startY - y) / wheel.getHeight() + 0.5;
  brightness = 1 - (steps - std::floor(steps));
  const std::wstring& characters = getCharacters();
  const int count = int(characters.size());
  // The remainder of a negative number is negative in C++, so it is shifted by the count below: -1
  // of 36 characters becomes 35, the 9.
  const int index = int(turn->startIndex + steps) % count;
  replaceLastCharacter(characters[index < 0 ? index + count : index]);
}

// Only a character that is there is removed first: the edit box may have refused the one that was typed
// before.
void WipeInput::replaceLastCharacter(wchar_t character) {
  const irr::gui::IGUIEditBox* box = focusedEditBox(device->getGUIEnvironment());
  if (!box) return;
  const std::wstring text = box->getText();
  // If the turn began on the B of "AB" and the box now holds only "A", its length 1 isn't greater
  // than lengthBefore, and the A is kept.
  const bool isPlaceTaken = text.size() > turn->lengthBefore;
  if (isPlaceTaken && text.back() == character) return;
  constexpr bool control = true;  // moves to the end of the text, not only of the line
  // The backspace works at the cursor, which may be elsewhere in the text, so the cursor has to
  // move first.
  typeKey(device, irr::KEY_END, 0, control);
  if (isPlaceTaken) typeKey(device, irr::KEY_BACK);
  typeKey(device, keyCodeOf(character), character);
}

void WipeInput::render() {
  FlexibleFont& font = *context->getFlexibleFont();
  for (TouchKey& key : keys) {
    key.render(font, colour);
    if (key.isRepeatDue()) emitEvent(key);
  }
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  driver->draw2DRectangle(shade(colour, brightness), wheel);

  // Made after the keys are drawn, so it affects only the preview, which lies below the second and
  // third key from the right.
  const FontScale scale(font, L"O", irr::core::dimension2du(keyHeight, keyHeight));
  const irr::s32 right = wheel.UpperLeftCorner.X, left = right - 2 * keyWidth;
  const irr::s32 bottom = keyHeight + irr::s32(font.getDimension(L"O").Height);
  drawTextPreview(driver, focusedEditBox(device->getGUIEnvironment()), font, {left, keyHeight, right, bottom},
                  colour);
}
