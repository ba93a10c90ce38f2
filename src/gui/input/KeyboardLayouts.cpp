/*
 * Builds the keyboards as plain data. The two keys functions turn strings into rows, to which
 * special keys are added, and each layout names the edit types that it suits.
 */
#include "gui/input/KeyboardLayouts.h"

#include "gui/input/EditType.h"
#include "gui/input/KeyEvents.h"
#include "gui/input/StandardKeys.h"

using Row = std::vector<KeyDefinition>;

// Pairs the characters by index, so both strings must have the same length.
static Row keys(const std::wstring& characters, const std::wstring& shiftCharacters) {
  Row row;
  for (std::size_t i = 0; i < characters.size(); ++i)
    row.push_back({characters[i], shiftCharacters[i], keyCodeOf(characters[i])});
  return row;
}

static Row keys(const std::wstring& characters, const Row& more = {}) {
  // A shift character of 0 means none, so TouchKey draws no small label.
  Row row = keys(characters, std::wstring(characters.size(), 0));
  row.insert(row.end(), more.begin(), more.end());
  return row;
}

// The widths in each row add up to the 10 columns; in the last one they are 1 + 1 + 1 + 4 + 2 + 1.
static KeyboardDefinition fullKeyboard() {
  const KeyDefinition shift = {0, 0, irr::KEY_SHIFT, 1, "media/shift.png"};
  const KeyDefinition space = {L' ', L' ', irr::KEY_SPACE, 4, "media/alpha_dot.png"};
  // A copy, since the number pad uses enterKey with its ordinary width.
  KeyDefinition wideEnter = enterKey;
  wideEnter.width = 2;
  return {10,
          0,
          {STRING_EDIT, MULTILINE_STRING_EDIT, DESTINATION_EDIT},
          {keys(L"1234567890", L"!@#$/^&*()"),  // with a slash for paths and addresses
           keys(L"qwertyuiop", L"QWERTYUIOP"),
           keys(L"asdfghjkl=", L"ASDFGHJKL+"),
           keys(L"zxcvbnm,.-", L"ZXCVBNM;:_"),
           {shift, leftKey, rightKey, space, wideEnter, backspaceKey}}};
}

static KeyboardDefinition numberPad(bool portrait) {
  // With its 4 columns and both margins the pad is 6 units wide on an upright screen, otherwise 8.
  const double margin = portrait ? 1 : 2;
  return {4,
          margin,
          {INT_EDIT, DOUBLE_EDIT},
          {keys(L"789", {backspaceKey}), keys(L"456-"), keys(L"123", {enterKey}),
           keys(L".0", {leftKey, rightKey})}};
}

std::vector<KeyboardDefinition> getKeyboardLayouts(bool portrait) {
  return {fullKeyboard(), numberPad(portrait)};
}
