/*
 * Builds layouts from short ini texts and checks where their elements lie, what type they get, how
 * check boxes act on other elements and what is left when a layout goes. The fixture is the
 * device's event receiver: a tap reaches the engine's check box, whose GUI event comes back
 * through OnEvent to the layout's Update. The last test covers the windows whose shape follows a
 * ratio.
 */
#include <gtest/gtest.h>

#include <memory>

#include "core/ini/IniFile.h"
#include "gui/windows/LayoutForm.h"
#include "gui/windows/RatioWindow.h"
#include "support/Devices.h"
#include "support/Finger.h"

namespace {

using irr::core::recti;
using irr::gui::IGUICheckBox;
using irr::gui::IGUIElement;

// Passes the GUI events to a layout, as the owner of its window does.
class LayoutFormTest : public testing::Test, public irr::IEventReceiver {
 protected:
  LayoutFormTest() { device->setEventReceiver(this); }
  // Runs before the members are destroyed, so the device can't send events to a fixture that is
  // half gone.
  ~LayoutFormTest() override { device->setEventReceiver(nullptr); }

  bool OnEvent(const irr::SEvent& event) override {
    // There is no layout before the first build has finished, nor while reset destroys one, but
    // the elements may send events then. Returning false leaves the event to the engine.
    if (layout && event.EventType == irr::EET_GUI_EVENT) layout->Update(event.GUIEvent);
    return false;
  }

  LayoutForm& build(const std::string& text, bool keepAspect = false,
                    const recti& area = recti(0, 0, 800, 480)) {
    // The ini file ends with this method, so the layout can't go back to it later, not even for
    // setDefaults.
    IniFile ini;
    ini.setFromString(text);
    // The new layout is complete before the assignment destroys the old one, so for a moment the
    // elements of both exist.
    layout = std::make_unique<LayoutForm>(gui, &ini, area, nullptr, keepAspect);
    return *layout;
  }

  // The cast isn't checked: the id has to be that of a check box in the present layout.
  IGUICheckBox* checkBox(const std::string& id) { return static_cast<IGUICheckBox*>(layout->getElement(id)); }

  const engine::Ref<irr::IrrlichtDevice> device = createNullDevice(800, 480);
  irr::gui::IGUIEnvironment* const gui = device->getGUIEnvironment();
  std::unique_ptr<LayoutForm> layout;
};

// Gives the corners as text, so that a failed comparison shows four readable numbers.
std::string toText(const recti& r) {
  std::ostringstream text;
  text << r.UpperLeftCorner.X << ' ' << r.UpperLeftCorner.Y << ' ' << r.LowerRightCorner.X << ' '
       << r.LowerRightCorner.Y;
  return text.str();
}

TEST_F(LayoutFormTest, PlacesItsElementsInTheArea) {
  const struct {
    std::string shares, ratio;
    bool keepAspect;
    recti area;
    std::string place;
  } cases[] = {
      {"0.1,0.2,0.3,0.4", "1", false, {0, 0, 800, 480}, "80 96 240 192"},
      {"0.1; 0.2 ,\t0.3,0.4", "1", false, {0, 0, 800, 480}, "80 96 240 192"},
      {"0.1,0.2,0.3,0.4", "1", false, {100, 50, 300, 150}, "120 70 160 90"},
      {"0.5", "1", false, {0, 0, 800, 480}, "400 0 0 0"},
      {"0,0,1,0.2,0.4", "1", false, {0, 0, 800, 480}, "0 0 800 192"},
      // A square of the design stays one: its slot measures 400 x 240.
      {"0,0,0.5,0.5", "1", true, {0, 0, 800, 480}, "80 0 320 240"},
      {"0,0,0.5,0.5", "1", true, {0, 0, 480, 800}, "0 80 240 320"},
      {"0,0,0.5,0.5", "2", true, {10, 20, 810, 820}, "10 120 410 320"},
      {"0.2,0.5,0.2,0.5", "1", true, {0, 0, 800, 480}, "160 240 160 240"},
  };
  // The shares are left, top, right and bottom: in the area from 100, 50 to 300, 150 a left share
  // of 0.1 gives 100 + 0.1 * 200 = 120. Missing shares count as 0, and a fifth is ignored. When
  // the aspect is kept, the largest rectangle of the ratio is centred in its slot: a square of 240
  // in 400 x 240 begins at (400 - 240) / 2 = 80. A slot without size stays as it is.
  for (const auto& c : cases) {
    const LayoutForm& built = build(
        "EleCount=1\nRatio=" + c.ratio + "\n[E0]\nType=SpecialRectangle\nId=free\nRect=" + c.shares + "\n",
        c.keepAspect, c.area);
    EXPECT_EQ(toText(built.getSpecialRectangle("free")), c.place) << c.shares << ", " << c.ratio;
    // A special rectangle is a mere place, and no element is built for it.
    EXPECT_EQ(built.getElement("free"), nullptr);
  }
  // An unknown name gives an empty rectangle.
  EXPECT_EQ(toText(layout->getSpecialRectangle("other")), "0 0 0 0");
}

TEST_F(LayoutFormTest, BuildsEveryTypeUnderItsName) {
  const struct {
    std::string description;
    int type;  // -1: nothing is built
    int id = -1;
    std::wstring text = L"";
  } cases[] = {
      {"Type=Button\nText=Ok", irr::gui::EGUIET_BUTTON, -1, L"Ok"},
      {"Type=Text\nText=Title", irr::gui::EGUIET_STATIC_TEXT, -1, L"Title"},
      {"Type=ListBox", irr::gui::EGUIET_LIST_BOX},
      {"Type=ComboBox", irr::gui::EGUIET_COMBO_BOX},
      {"Type=CheckBox\nText=On", irr::gui::EGUIET_CHECK_BOX, -1, L"On"},
      {"Type=VerticalScrollBar", irr::gui::EGUIET_SCROLL_BAR},
      {"Type=HorizontalScrollBar", irr::gui::EGUIET_SCROLL_BAR},
      {"Type=EditBox\nEditType=INT_EDIT\nDefault=5", irr::gui::EGUIET_EDIT_BOX, -1, L"5"},
      {"Type=EditBox\nEditType=DOUBLE_EDIT", irr::gui::EGUIET_EDIT_BOX, -2},
      {"Type=EditBox\nEditType=STRING_EDIT", irr::gui::EGUIET_EDIT_BOX, -3},
      {"Type=EditBox\nEditType=NO_EDIT", irr::gui::EGUIET_EDIT_BOX, -4},
      {"Type=EditBox\nEditType=MULTILINE_STRING_EDIT", irr::gui::EGUIET_EDIT_BOX, -5},
      {"Type=EditBox\nEditType=DESTINATION_EDIT", irr::gui::EGUIET_EDIT_BOX, -6},
      {"Type=EditBox\nEditType=TERMINAL_EDIT", irr::gui::EGUIET_EDIT_BOX, -7},
      {"Type=EditBox", irr::gui::EGUIET_EDIT_BOX, -3},
      {"Type=button", -1},
      {"Text=no type", -1},
  };
  // An edit box carries its edit type in its id, from -1 for INT_EDIT to -7 for TERMINAL_EDIT;
  // without an EditType it is -3, like STRING_EDIT. Types are matched with their case, so "button"
  // builds nothing.
  for (const auto& c : cases) {
    const LayoutForm& built = build("EleCount=1\n[E0]\nId=it\nRect=0,0,1,1\n" + c.description + "\n");
    const IGUIElement* element = built.getElement("it");
    ASSERT_EQ(element ? int(element->getType()) : -1, c.type) << c.description;
    if (!element) continue;
    EXPECT_EQ(element->getID(), c.id) << c.description;
    const wchar_t* text = element->getText();  // a combo box has none
    EXPECT_EQ(text ? text : L"", c.text) << c.description;
  }
  layout.reset();
  // Besides the last layout this covers the ones that build replaced. Their elements may still
  // hang in the GUI but must not be seen.
  for (const IGUIElement* left : gui->getRootGUIElement()->getChildren()) EXPECT_FALSE(left->isVisible());
}

TEST_F(LayoutFormTest, SwitchesBetweenBoxesThatExcludeEachOther) {
  // Box a enables domain 2, the button, while it is checked; box b shows domain 1, the two texts
  // and the edit box. The counterparts of a also name a button and an id that doesn't exist, and
  // both must do no harm.
  build(R"(EleCount=6
[E0]
Type=CheckBox
Id=a
Rect=0,0,0.5,0.1
Default=1
Hides=-1
Switches=2
ExclusiveCounterParts=b,button,unknown
[E1]
Type=CheckBox
Id=b
Rect=0.5,0,1,0.1
Default=0
Hides=1
Switches=-1
ExclusiveCounterParts=a
[E2]
Type=Text
VisibilityDomain=1
[E3]
Type=Text
VisibilityDomain=1
[E4]
Type=Button
Id=button
VisibilityDomain=2
[E5]
Type=EditBox
Id=edit
VisibilityDomain=1
Default=start
)");
  const auto shows = [this](bool a, bool b) {
    EXPECT_EQ(checkBox("a")->isChecked(), a);
    EXPECT_EQ(checkBox("b")->isChecked(), b);
    EXPECT_EQ(layout->getElement("button")->isEnabled(), a);
    EXPECT_EQ(layout->getElement("edit")->isVisible(), b);
    // The texts have no id, so getElement can't find them, and they are looked up by their type.
    for (const IGUIElement* element : gui->getRootGUIElement()->getChildren()) {
      if (element->getType() != irr::gui::EGUIET_STATIC_TEXT) continue;
      EXPECT_EQ(element->isVisible(), b);
    }
  };
  shows(true, false);
  tap(device.get(), checkBox("b"));
  shows(false, true);
  tap(device.get(), checkBox("b"));  // one of them stays checked
  shows(false, true);
  tap(device.get(), checkBox("a"));
  shows(true, false);

  // Both the boxes and the text are moved away from their defaults first, so that setDefaults has
  // something to restore.
  tap(device.get(), checkBox("b"));
  layout->getElement("edit")->setText(L"changed");
  layout->setDefaults();
  EXPECT_TRUE(checkBox("a")->isChecked());
  EXPECT_FALSE(checkBox("b")->isChecked());
  EXPECT_STREQ(layout->getElement("edit")->getText(), L"start");
}

TEST_F(LayoutFormTest, ChecksOneOfTwoThatBothStartChecked) {
  // The ids run against the order of the file: the box that comes later, "first", stays checked,
  // and the earlier one gives way. The third has no counterpart, so a second tap may clear it. It
  // alone has a Rect, because it alone is tapped.
  build(R"(EleCount=3
[E0]
Type=CheckBox
Id=second
Default=1
Hides=-1
Switches=-1
ExclusiveCounterParts=first
[E1]
Type=CheckBox
Id=first
Default=1
Hides=-1
Switches=-1
ExclusiveCounterParts=second
[E2]
Type=CheckBox
Id=alone
Rect=0,0,1,1
Hides=-1
Switches=-1
)");
  EXPECT_TRUE(checkBox("first")->isChecked());
  EXPECT_FALSE(checkBox("second")->isChecked());
  for (const bool checked : {true, false}) {
    tap(device.get(), checkBox("alone"));
    EXPECT_EQ(checkBox("alone")->isChecked(), checked);
  }
}

TEST_F(LayoutFormTest, TakesItsFocusedElementsAway) {
  build("EleCount=1\n[E0]\nType=EditBox\nId=edit\nRect=0,0,1,1\n");
  gui->setFocus(layout->getElement("edit"));
  layout.reset();
  // The frame is drawn after the focused box has gone with its layout; the GUI must not hold on to
  // it.
  gui->drawAll();
  EXPECT_EQ(gui->getFocus(), nullptr);
}

TEST_F(LayoutFormTest, HasAWindowOfItsShape) {
  const struct {
    recti area;
    double ratio;
    std::string window;
  } cases[] = {
      {{0, 0, 800, 480}, 1.77778, "0 15 800 465"},
      {{0, 0, 800, 600}, 1, "100 0 700 600"},
      {{200, 24, 600, 240}, 1.77778, "208 24 592 240"},
      {{0, 0, 800, 480}, 0, "400 0 400 480"},
  };
  // The window is the largest of its ratio in the middle of the area: 800 / 1.77778 = 450 high,
  // which leaves 15 above and below. In an area of 400 x 216 the height decides: 216 * 1.77778 =
  // 384 wide, with 8 on either side. A ratio of 0 gives no width at all.
  for (const auto& c : cases) {
    EXPECT_EQ(toText(calcRatioRect(c.area, c.ratio)), c.window);
    IniFile ini;
    // The empty section name stands for the lines before the first section, where build puts its
    // Ratio too.
    ini.set("", "Ratio", std::to_string(c.ratio));
    const irr::gui::IGUIWindow* window = addWindowForRatio(gui, &ini, c.area, false, nullptr, 8);
    EXPECT_EQ(window->getID(), 8);
    EXPECT_FALSE(window->getCloseButton()->isVisible());
    if (c.ratio > 0) {
      EXPECT_EQ(toText(window->getAbsolutePosition()), c.window);
    }
  }
}

}  // namespace
