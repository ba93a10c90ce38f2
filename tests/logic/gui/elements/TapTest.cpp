/*
 * Runs the same tests on a check box and on a button, as the parameter says: both must agree on
 * what is a tap. The element's parent is a Listener that counts the one kind of event a tap on
 * that element causes. A Finger sends presses, moves and lifts through the device.
 */
#include <gtest/gtest.h>

#include "gui/elements/widgets/BeautifulCheckBox.h"
#include "gui/elements/widgets/BeautifulGUIButton.h"
#include "support/Devices.h"
#include "support/Finger.h"

using engine::adopt;
using irr::core::recti;

namespace {

// Counts events of the awaited kind and leaves them unhandled.
struct Listener : irr::gui::IGUIElement {
  explicit Listener(irr::gui::IGUIEnvironment* environment)
      : IGUIElement(irr::gui::EGUIET_ELEMENT, environment, environment->getRootGUIElement(), -1,
                    recti(0, 0, 800, 480)) {}
  bool OnEvent(const irr::SEvent& event) override {
    if (event.EventType == irr::EET_GUI_EVENT && event.GUIEvent.EventType == awaited) ++count;
    return false;
  }
  // Without a meaning until the fixture sets it to the event of the element under test.
  irr::gui::EGUI_EVENT_TYPE awaited{};
  int count = 0;
};

// An element at 100, 100 that is 100 wide and 50 high.
class TapTest : public testing::TestWithParam<bool> {
 protected:
  TapTest() {
    const recti place(100, 100, 200, 150);
    if (GetParam()) {
      listener->awaited = irr::gui::EGET_CHECKBOX_CHANGED;
      element = adopt(new BeautifulCheckBox(L"", 0xFFFFFFFF, 0, nullptr, false, true, environment, 1, -1, 1,
                                            nullptr, listener.get(), place));
    } else {
      listener->awaited = irr::gui::EGET_BUTTON_CLICKED;
      element = adopt(new BeautifulGUIButton(environment, 1, 1, false, true, false, {}, {}, -1, nullptr,
                                             listener.get(), place));
    }
  }

  engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  irr::gui::IGUIEnvironment* environment = device->getGUIEnvironment();
  // Declared before the element, which needs it as its parent.
  engine::Ref<Listener> listener = adopt(new Listener(environment));
  engine::Ref<IAggregatableGUIElement> element;
  Finger finger{device.get()};
};

TEST_P(TapTest, TellsTapsFromPushes) {
  const struct {
    const char* what;
    // The finger is pressed at the first place and then moved to each in turn, the first included,
    // so a move that leads nowhere must not spoil a tap. The element reaches from 100 to 150 down
    // the screen: 160 is outside, and having been there once is enough to lose the tap, even if
    // the finger comes back.
    std::vector<irr::core::vector2di> way;
    // The element moves while the finger rests. Moved by 10 it covers 110 to 160 and still has the
    // finger at 120 on it; moved by 30 it begins at 130.
    int elementMovesBy;
    int taps;
  } cases[] = {
      {"a tap that trembles", {{150, 120}, {155, 125}}, 0, 1},
      {"out and back", {{150, 120}, {150, 160}, {150, 120}}, 0, 0},
      {"lifted outside", {{150, 120}, {150, 160}}, 0, 0},
      {"begun outside", {{150, 90}, {150, 120}}, 0, 0},
      {"the element moves a little below the finger", {{150, 120}}, 10, 1},
      {"the element moves away below the finger", {{150, 120}}, 30, 0},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.what);
    // One listener serves all the cases, so each has to start counting afresh.
    listener->count = 0;
    finger.press(c.way[0].X, c.way[0].Y);
    for (const auto& place : c.way) finger.move(place.X, place.Y);
    element->move({0, c.elementMovesBy});
    finger.lift();
    // Puts the element back, as the next case expects it at 100.
    element->move({0, -c.elementMovesBy});
    EXPECT_EQ(listener->count, c.taps);
  }
}

TEST_P(TapTest, NeedsAnEnabledElement) {
  // Disabled, it must not send its event even for a proper tap.
  element->setEnabled(false);
  finger.tap(150, 120);
  EXPECT_EQ(listener->count, 0);
}

// The function names the runs after the element, so a failure tells which of the two it concerns.
INSTANTIATE_TEST_SUITE_P(, TapTest, testing::Bool(),
                         [](const auto& isCheckBox) { return isCheckBox.param ? "CheckBox" : "Button"; });

}  // namespace
