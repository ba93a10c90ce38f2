#include <gtest/gtest.h>

#include "app/Context.h"
#include "app/EventReceiver.h"
#include "core/time/Timing.h"
#include "gui/input/EditType.h"
#include "gui/input/InputSystem.h"
#include "gui/input/KeepNumber.h"
#include "support/Devices.h"
#include "support/Program.h"

namespace {

using irr::core::vector2di;

// The program on a screen of 800 x 480 with one edit box, worked by a finger.
class InputSystemTest : public testing::Test {
 protected:
  irr::gui::IGUIEditBox* addBox(EditType type, const wchar_t* text = L"") {
    return device->getGUIEnvironment()->addEditBox(text, {300, 100, 500, 130}, true, nullptr, type);
  }

  void post(irr::EMOUSE_INPUT_EVENT type, vector2di place) {
    isHeld = type == irr::EMIE_LMOUSE_PRESSED_DOWN || (isHeld && type != irr::EMIE_LMOUSE_LEFT_UP);
    irr::SEvent event{};
    event.EventType = irr::EET_MOUSE_INPUT_EVENT;
    event.MouseInput.X = place.X;
    event.MouseInput.Y = place.Y;
    event.MouseInput.Event = type;
    event.MouseInput.ButtonStates = isHeld ? irr::EMBSM_LEFT : 0;
    device->postEventFromUser(event);
    context.getInputSystem().render();
  }
  void press(vector2di place) { post(irr::EMIE_LMOUSE_PRESSED_DOWN, place); }
  void move(vector2di place) { post(irr::EMIE_MOUSE_MOVED, place); }
  void release(vector2di place) { post(irr::EMIE_LMOUSE_LEFT_UP, place); }
  void tap(vector2di place) {
    press(place);
    release(place);
  }
  void type(const std::wstring& text) {
    for (const wchar_t character : text) {
      irr::SEvent event{};
      event.EventType = irr::EET_KEY_INPUT_EVENT;
      event.KeyInput = {character, irr::KEY_KEY_X, true, false, false};
      device->postEventFromUser(event);
    }
  }
  void press(irr::EKEY_CODE key) {
    irr::SEvent event{};
    event.EventType = irr::EET_KEY_INPUT_EVENT;
    event.KeyInput = {0, key, true, false, false};
    device->postEventFromUser(event);
  }

  // Shows frames until a tapped text has been marked and the keys on the screen are no longer new.
  void wait() {
    context.getEvents().OnFrameShown();
    delay(260);
    for (int frame = 0; frame < 2; ++frame) {
      context.getInputSystem().render();
      context.getEvents().OnFrameShown();
    }
  }

  // The middles of keys, counted from the upper left.
  static vector2di keyboard(int column, int row) { return {column * 80 + 40, 271 + row * 93 / 2}; }
  static vector2di numberPad(int column, int row) { return {250 + column * 100, 317 + row * 93 / 2}; }

  const vector2di theBox{400, 115}, changeKey{50, 20};
  const ProgramHome home;
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice(800, 480);
  Context context{device.get(), (home / "velmora").c_str()};
  bool isHeld = false;
};

TEST_F(InputSystemTest, AFingerTypesText) {
  const auto box = addBox(STRING_EDIT);
  tap(theBox);
  tap(keyboard(0, 1));
  tap(keyboard(0, 4));  // shift
  tap(keyboard(1, 1));
  tap(keyboard(2, 1));
  tap(keyboard(4, 4));  // blank
  tap(keyboard(4, 0));
  EXPECT_STREQ(box->getText(), L"qWe 5");
  tap(keyboard(9, 4));  // backspace
  tap(keyboard(1, 4));  // to the left
  tap(keyboard(0, 0));
  EXPECT_STREQ(box->getText(), L"qWe1 ");

  press(keyboard(0, 1));  // the finger slides to the next key, which must not be typed
  move(keyboard(1, 1));
  release(keyboard(1, 1));
  EXPECT_STREQ(box->getText(), L"qWe1q ");
  tap(keyboard(8, 4));  // enter
  EXPECT_NE(device->getGUIEnvironment()->getFocus(), box);
}

TEST_F(InputSystemTest, AHeldKeyRepeats) {
  const auto box = addBox(STRING_EDIT);
  tap(theBox);
  press(keyboard(0, 1));
  delay(800);
  context.getInputSystem().render();
  context.getInputSystem().render();
  EXPECT_STREQ(box->getText(), L"qq");
}

TEST_F(InputSystemTest, NumbersHaveAPadAndAreTypedAnew) {
  const auto box = addBox(DOUBLE_EDIT, L"12");
  tap(theBox);
  wait();
  for (const vector2di& key :
       {numberPad(3, 1), numberPad(0, 0), numberPad(0, 3), numberPad(1, 3), numberPad(0, 3)})
    tap(key);
  EXPECT_STREQ(box->getText(), L"-7.0");
}

TEST_F(InputSystemTest, TheFirstKeyAfterATapFindsTheTextMarked) {
  const struct {
    EditType type;
    irr::EKEY_CODE firstKey;
    const wchar_t* text;
  } cases[] = {{INT_EDIT, irr::KEY_SHIFT, L"6250"},
               {DESTINATION_EDIT, irr::KEY_SHIFT, L"6250"},
               {INT_EDIT, irr::KEY_BACK, L"6250"},
               {INT_EDIT, irr::KEY_LEFT, L"4462500"},
               {STRING_EDIT, irr::KEY_BACK, L"446250"}};
  const auto other = addBox(INT_EDIT, L"12");
  other->setRelativePosition(irr::core::vector2di(300, 0));
  for (const auto& expected : cases) {
    const auto box = addBox(expected.type, L"440");
    tap({310, 15});
    tap({305, 115});  // in front of the text
    press(expected.firstKey);
    type(L"62");
    wait();
    type(L"50");
    EXPECT_EQ(box->getText(), std::wstring(expected.text)) << expected.type << ' ' << expected.firstKey;
    box->remove();
  }
  EXPECT_STREQ(other->getText(), L"12");
}

TEST_F(InputSystemTest, ARealKeyboardTypesOnlyWhatBelongsThere) {
  const auto box = addBox(INT_EDIT);
  tap(theBox);
  type(L"-1x2-ä,.5");
  EXPECT_STREQ(box->getText(), L"-12,5");
  press(irr::KEY_LEFT);
  type(L"x3");  // the refused letter leaves the cursor where it was
  EXPECT_STREQ(box->getText(), L"-12,35");
}

TEST_F(InputSystemTest, TheWheelTurnsTheLastCharacter) {
  const auto box = addBox(INT_EDIT, L"47");
  tap(theBox);
  tap(changeKey);
  // 702 to 800 across, 38 to 480 down: a character every 44 pixels.
  press({750, 300});
  move({750, 300 - 44});
  EXPECT_STREQ(box->getText(), L"48");
  // The finger moves past the minus sign, which isn't possible at this place, to the first digits. The 4
  // stays.
  for (int y = 300 - 44; y >= 300 - 5 * 44; y -= 11) move({750, y});
  EXPECT_STREQ(box->getText(), L"41");
  release({750, 300 - 5 * 44});
  tap({750, 20});  // a new character
  EXPECT_STREQ(box->getText(), L"410");
  tap({650, 20});  // backspace
  EXPECT_STREQ(box->getText(), L"41");
  tap({560, 20});  // enter
  EXPECT_NE(device->getGUIEnvironment()->getFocus(), box);
}

TEST_F(InputSystemTest, NoKeysCoverThePageWithoutNeed) {
  irr::gui::IGUIEnvironment* gui = device->getGUIEnvironment();
  const auto lowerHalf = gui->addEditBox(L"", {0, 240, 800, 480}, true, nullptr, NO_EDIT);
  addBox(NO_EDIT);
  tap(theBox);
  tap(keyboard(5, 2));
  EXPECT_EQ(gui->getFocus(), lowerHalf);

  // The engine keeps the focus on a box that has been removed from the screen.
  const auto box = engine::Ref<irr::gui::IGUIEditBox>::share(addBox(STRING_EDIT));
  tap(theBox);
  tap(keyboard(0, 1));
  EXPECT_STREQ(box->getText(), L"q");
  box->remove();
  context.getInputSystem().render();
  tap(keyboard(0, 1));
  EXPECT_EQ(gui->getFocus(), lowerHalf);
}

TEST_F(InputSystemTest, TheKeysFollowTheScreen) {
  device->getVideoDriver()->OnResize({480, 800});
  context.yieldAndUpdate();
  delay(1050);
  ASSERT_EQ(context.yieldAndUpdate(), SCREEN_CHANGED);
  const auto box = addBox(INT_EDIT);
  tap(theBox);
  tap({120, 637});  // upright, the pad's keys are a sixth of the width
  tap({360, 637});  // backspace
  tap({280, 637});
  EXPECT_STREQ(box->getText(), L"9");
}

TEST(KeepNumber, LeavesWhatBelongsInANumber) {
  const std::pair<const wchar_t*, const wchar_t*> cases[] = {
      {L"-12", L"-12"},    {L"1-2", L"12"},     {L"--1", L"-1"}, {L"-.5", L"-.5"},       {L"9,5", L"9,5"},
      {L"1.2.3", L"1.23"}, {L"1,2.3", L"1,23"}, {L"1e5", L"15"}, {L" 62.5 kt", L"62.5"}, {L".", L"."}};
  for (const auto& [text, number] : cases) EXPECT_EQ(keepNumber(text), number);
}

}  // namespace
