/*
 * Checks a number field with four step buttons through taps on a null device. An owner element
 * stands in for the dialog: button clicks pass through it before the box acts on them, and it is
 * told when a step has changed the value. The tests set a value or a text, tap a button, and
 * compare number, shown text and count of notices.
 */
#include <gtest/gtest.h>

#include <climits>
#include <functional>

#include "gui/windows/NumberEditBox.h"
#include "support/Devices.h"
#include "support/Finger.h"

namespace {

using irr::core::recti;

// The box's parent, as a dialog would be: it gets the clicks first, and then the new values.
class Owner : public irr::gui::IGUIElement {
 public:
  // The parent holds its own reference since the base constructor, so the one from new is given up
  // here and the gui tree alone keeps the element alive.
  explicit Owner(irr::gui::IGUIEnvironment* gui)
      : IGUIElement(irr::gui::EGUIET_ELEMENT, gui, gui->getRootGUIElement(), -1, recti(0, 0, 800, 480)) {
    drop();
  }

  // Returning true for a click uses it up, and the box then does not step.
  bool OnEvent(const irr::SEvent& event) override {
    if (event.EventType != irr::EET_GUI_EVENT) return false;
    if (event.GUIEvent.EventType == engine::EGET_ELEMENT_NOTICE) onNotice(event.GUIEvent.Caller);
    return takesClicks && event.GUIEvent.EventType == irr::gui::EGET_BUTTON_CLICKED;
  }

  std::function<void(irr::gui::IGUIElement* caller)> onNotice = [this](auto*) { ++notices; };
  int notices = 0;
  bool takesClicks = false;
};

class NumberEditBoxTest : public testing::Test {
 protected:
  const engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  irr::gui::IGUIEnvironment* const gui = device->getGUIEnvironment();
  Owner* const owner = new Owner(gui);
  // The value starts at 10 and steps by 5 or 1 between 0 and 50.
  NumberEditBox* const box = addNumberEditBox(gui, owner, recti(100, 100, 500, 140), 50, 0, 50, 5, 1, 10, 7);
};

TEST_F(NumberEditBoxTest, StepsWithinItsRangeAndTellsOfChanges) {
  // setValue takes numbers outside the range as they are; the next step brings them in: 100 - 1 =
  // 99 becomes 50, and INT_MAX + 1 has to end at 50 without overflowing.
  const struct {
    int before;
    irr::gui::IGUIButton* button;
    int after;
  } cases[] = {
      {10, box->getLargeDecrementButton(), 5},  {10, box->getDecrementButton(), 9},
      {10, box->getIncrementButton(), 11},      {10, box->getLargeIncrementButton(), 15},
      {48, box->getLargeIncrementButton(), 50}, {50, box->getIncrementButton(), 50},
      {100, box->getDecrementButton(), 50},     {-2000, box->getDecrementButton(), 0},
      {INT_MAX, box->getIncrementButton(), 50},
  };
  for (const auto& c : cases) {
    box->setValue(c.before);
    owner->notices = 0;
    tap(device.get(), c.button);
    EXPECT_EQ(box->getValue(), c.after) << c.before;
    EXPECT_EQ(std::to_wstring(c.after), box->getText());
    EXPECT_EQ(owner->notices, c.before == c.after ? 0 : 1) << c.before;
  }
}

TEST_F(NumberEditBoxTest, TakesTheNumberThatATextBeginsWith) {
  box->setText(L"12 miles");
  EXPECT_EQ(box->getValue(), 12);
  EXPECT_STREQ(box->getText(), L"12 miles");
  box->setText(L"none");
  EXPECT_EQ(box->getValue(), 0);
  EXPECT_EQ(owner->notices, 0);
}

TEST_F(NumberEditBoxTest, MayShowItsLastDigitsBehindAPoint) {
  box->setDecimals(2);
  EXPECT_STREQ(box->getText(), L"0.10");
  // The value stays a whole number, so a step of 1 takes 10 to 9, shown as 0.09.
  tap(device.get(), box->getDecrementButton());
  EXPECT_STREQ(box->getText(), L"0.09");
}

TEST_F(NumberEditBoxTest, DoesNothingWhenItsParentTakesTheClick) {
  owner->takesClicks = true;
  tap(device.get(), box->getIncrementButton());
  EXPECT_EQ(box->getValue(), 10);
}

TEST_F(NumberEditBoxTest, MayBeRemovedByWhoHearsOfTheNewValue) {
  // The box is removed from within its own click handling, so it must not touch itself carelessly
  // after sending the notice.
  owner->onNotice = [](irr::gui::IGUIElement* caller) { caller->remove(); };
  tap(device.get(), box->getIncrementButton());
  gui->drawAll();
  EXPECT_TRUE(owner->getChildren().empty());
}

}  // namespace
