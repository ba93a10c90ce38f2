#include <gtest/gtest.h>

#include <clocale>

#include "app/EventReceiver.h"
#include "core/time/Timing.h"
#include "gui/EventChecks.h"
#include "gui/windows/MessageBox.h"
#include "support/Devices.h"
#include "support/Finger.h"

namespace {

using namespace irr;

SEvent keyEvent(EKEY_CODE key, bool pressed, wchar_t character = 0) {
  SEvent event;
  event.EventType = EET_KEY_INPUT_EVENT;
  event.KeyInput = {character, key, pressed, false, false};
  return event;
}

SEvent mouseEvent(s32 x, s32 y) {
  SEvent event;
  event.EventType = EET_MOUSE_INPUT_EVENT;
  event.MouseInput = {x, y, 0, false, false, 0, EMIE_LMOUSE_PRESSED_DOWN};
  return event;
}

class EventReceiverTest : public testing::Test {
 protected:
  EventReceiverTest() { device->setEventReceiver(&events); }
  ~EventReceiverTest() override { device->setEventReceiver(nullptr); }

  void releaseBackKey() { device->postEventFromUser(keyEvent(KEY_BROWSER_BACK, false)); }
  gui::IGUIElement* focused() { return device->getGUIEnvironment()->getFocus(); }

  engine::Ref<IrrlichtDevice> device = createNullDevice();
  gui::IGUIEnvironment* gui = device->getGUIEnvironment();
  EventReceiver events{device.get(), 3};
};

TEST_F(EventReceiverTest, AnEventThatFindsTheQueueFullEmptiesItFirst) {
  for (s32 x = 1; x <= 3; ++x) device->postEventFromUser(mouseEvent(x, 0));
  EXPECT_EQ(events.popEvent().MouseInput.X, 1);
  device->postEventFromUser(mouseEvent(4, 0));
  device->postEventFromUser(mouseEvent(5, 0));
  EXPECT_EQ(events.popEvent().MouseInput.X, 5);
  EXPECT_FALSE(events.isEventAvailable());
}

TEST_F(EventReceiverTest, LogTextsAreNeverKept) {
  device->getLogger()->log("a text that dies at once", ELL_ERROR);
  EXPECT_FALSE(events.isEventAvailable());
}

TEST_F(EventReceiverTest, InsertAsksForOneScreenshotWhenItIsReleased) {
  device->postEventFromUser(keyEvent(KEY_INSERT, true));
  EXPECT_TRUE(events.isKeyDown(KEY_INSERT));
  EXPECT_FALSE(events.takeScreenshotRequest());
  device->postEventFromUser(keyEvent(KEY_INSERT, false));
  EXPECT_FALSE(events.isKeyDown(KEY_INSERT));
  EXPECT_TRUE(events.takeScreenshotRequest());
  EXPECT_FALSE(events.takeScreenshotRequest());
}

TEST_F(EventReceiverTest, TypedLettersArriveAsTheyAre) {
  ASSERT_TRUE(std::setlocale(LC_CTYPE, "C.UTF-8"));
  constexpr wchar_t bytesOfUmlautA = 0xA4C3;  // as the engine passes this letter
  device->postEventFromUser(keyEvent(KEY_KEY_A, true, bytesOfUmlautA));
  std::setlocale(LC_CTYPE, "C");
  ASSERT_TRUE(events.isEventAvailable());
  EXPECT_EQ(events.popEvent().KeyInput.Char, L'\u00E4');
  EXPECT_FALSE(events.isEventAvailable());
}

TEST_F(EventReceiverTest, TheBackKeyLeavesAnEditBoxAndKeepsTheBackButton) {
  gui::IGUIButton* button = gui->addButton(core::recti(0, 0, 50, 50));
  events.setBackButton(button);
  gui->setFocus(gui->addEditBox(L"", core::recti(0, 0, 50, 50)));
  while (events.isEventAvailable()) events.popEvent();
  releaseBackKey();
  EXPECT_FALSE(focused());
  EXPECT_EQ(events.getBackButton(), button);
}

TEST_F(EventReceiverTest, TheBackKeyClicksTheBackButtonOnceAndOnlyWhereItCanBeSeen) {
  gui::IGUIElement* window = gui->addStaticText(L"", core::recti(0, 0, 100, 100));
  gui::IGUIButton* button = gui->addButton(core::recti(0, 0, 50, 50), window);
  events.setBackButton(button);
  releaseBackKey();
  ASSERT_TRUE(events.isEventAvailable());
  const SEvent click = events.popEvent();
  EXPECT_EQ(click.EventType, EET_GUI_EVENT);
  EXPECT_EQ(click.GUIEvent.EventType, gui::EGET_BUTTON_CLICKED);
  EXPECT_EQ(click.GUIEvent.Caller, button);
  EXPECT_FALSE(events.isEventAvailable());

  const auto givesThePlainKey = [&] {
    releaseBackKey();
    const bool isKey = events.isEventAvailable() && events.popEvent().EventType == EET_KEY_INPUT_EVENT;
    return isKey && !events.isEventAvailable() && !events.getBackButton();
  };
  EXPECT_TRUE(givesThePlainKey());
  events.setBackButton(button);
  window->setVisible(false);
  EXPECT_TRUE(givesThePlainKey());
  events.setBackButton(button);
  window->remove();  // the button is deleted with it
  EXPECT_TRUE(givesThePlainKey());
}

// In a slow frame the second tap comes before the first one has had its effect, whole or in part.
TEST_F(EventReceiverTest, ADoubleTapIsOneClickHoweverSlowTheFramesAre) {
  gui->addButton(core::recti(0, 0, 50, 50));
  for (const bool isSecondTapWhole : {true, false}) {
    EventReceiver events(device.get(), 100);
    device->setEventReceiver(&events);
    const auto takeClick = [&] {
      while (events.isEventAvailable())
        if (isClick(events.popEvent())) return true;
      return false;
    };
    Finger finger(device.get());
    finger.tap(20, 20);
    finger.press(20, 20);
    if (isSecondTapWhole) finger.lift();
    ASSERT_TRUE(takeClick());
    EarlyTaps::tell(gui, EarlyTaps::PART);
    if (!isSecondTapWhole) finger.lift();
    EXPECT_FALSE(takeClick());

    events.OnFrameShown();
    delay(300);
    for (int frame = 0; frame < 2; ++frame) events.OnFrameShown();
    finger.tap(20, 20);  // deletes the next row, for example
    EXPECT_TRUE(takeClick());
    device->setEventReceiver(nullptr);
  }
}

TEST_F(EventReceiverTest, ADoubleTapOnAnAnswerPressesNothingBelowIt) {
  const gui::IGUIButton* below = gui->addButton(core::recti(0, 0, 800, 600));
  constexpr int yes = 3;
  new MessageBox(device.get(), L"Sure?", 0.75f, 0.75f, L"Yes", L"No", yes);
  const core::vector2di place =
      gui->getRootGUIElement()->getElementFromId(yes, true)->getAbsolutePosition().getCenter();
  EventReceiver events(device.get(), 100);  // doesn't know that the question is new
  device->setEventReceiver(&events);
  for (int i = 0; i < 2; ++i) tap(device.get(), place.X, place.Y);
  while (events.isEventAvailable()) EXPECT_FALSE(isClickOn(below, events.popEvent()));
  device->setEventReceiver(nullptr);
}

TEST_F(EventReceiverTest, TheBackKeyClosesAQuestionAndNotTheDialogBelow) {
  gui::IGUIElement* dialog = gui->addWindow(core::recti(0, 0, 400, 300), true);
  gui::IGUIButton* cancel = gui->addButton(core::recti(0, 0, 50, 50), dialog);
  const MessageBox* question = new MessageBox(device.get(), L"Sure?", 0.75f, 0.75f, L"Yes", L"No", -1, -1,
                                              true, gui::EGUIA_UPPERLEFT, gui::EGUIA_UPPERLEFT);
  const auto pressesBackFor = [&](const gui::IGUIElement* caller, gui::EGUI_EVENT_TYPE type) {
    events.setBackButton(cancel);
    while (events.isEventAvailable()) events.popEvent();
    releaseBackKey();
    while (events.isEventAvailable()) {
      const SEvent event = events.popEvent();
      if (event.EventType != EET_GUI_EVENT || event.GUIEvent.EventType != type) continue;
      return event.GUIEvent.Caller == caller;
    }
    return false;
  };
  EXPECT_TRUE(pressesBackFor(question, gui::EGET_MESSAGEBOX_NO));
  EXPECT_TRUE(pressesBackFor(cancel, gui::EGET_BUTTON_CLICKED));
}

TEST_F(EventReceiverTest, MouseEventsInTheBoxAreQueuedButHiddenFromTheGui) {
  const core::recti box(10, 10, 20, 20);
  events.setNoMouseEventBox(&box);
  EXPECT_TRUE(events.OnEvent(mouseEvent(10, 20)));  // the box's edge belongs to it
  EXPECT_FALSE(events.OnEvent(mouseEvent(21, 15)));
  events.setNoMouseEventBox(nullptr);
  EXPECT_FALSE(events.OnEvent(mouseEvent(10, 20)));
  EXPECT_EQ(events.popEvent().MouseInput.X, 10);
}

struct SubReceiver : IEventReceiver {
  SubReceiver(EventReceiver& events, bool takes) : events(events), takes(takes) {}
  bool OnEvent(const SEvent&) override {
    ++seen;
    if (takes) events.removeSubEventReceiver(this);
    return takes;
  }
  EventReceiver& events;
  bool takes;
  int seen = 0;
};

TEST_F(EventReceiverTest, ASubReceiverThatTakesAnEventHidesItFromAllOthers) {
  SubReceiver first(events, false), second(events, true), third(events, false);
  for (SubReceiver* receiver : {&first, &second, &third}) events.addSubEventReceiver(receiver);
  EXPECT_TRUE(events.OnEvent(mouseEvent(1, 1)));
  EXPECT_FALSE(events.isEventAvailable());
  EXPECT_EQ(third.seen, 0);
  EXPECT_FALSE(events.OnEvent(mouseEvent(1, 1)));  // the second receiver has removed itself
  EXPECT_EQ(first.seen, 2);
  EXPECT_EQ(third.seen, 1);
  EXPECT_TRUE(events.isEventAvailable());
}

TEST(JoystickStates, OnlyAnotherStateCountsAsAChange) {
  core::array<SJoystickInfo> found;
  SJoystickInfo info{};
  info.Joystick = 2;
  found.push_back(info);
  JoystickStates joysticks(found);
  SEvent::SJoystickEvent event{};
  event.Joystick = 2;
  event.Axis[SEvent::SJoystickEvent::NUMBER_OF_AXES - 1] = 7;
  EXPECT_FALSE(areStatesEqual(&event, &joysticks.getJoystickStatus(0)));
  joysticks.update(event);
  EXPECT_TRUE(areStatesEqual(&event, &joysticks.getJoystickStatus(0)));
  event.Joystick = 1;
  event.ButtonStates = 1;
  joysticks.update(event);
  EXPECT_EQ(joysticks.getJoystickStatus(0).ButtonStates, 0u);
}

}  // namespace
