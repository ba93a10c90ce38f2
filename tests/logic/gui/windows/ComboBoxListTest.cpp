/*
 * Checks the list that a combo box opens: its height and place, the choice by a tap and the
 * pushing by a finger. The tests open it with openList, which also tells them where it lies, and
 * then aim at rows by counting heights of 40 from its top.
 */
#include <gtest/gtest.h>

#include "gui/windows/ComboBoxList.h"
#include "support/Devices.h"
#include "support/Finger.h"

namespace {

using irr::core::recti;

class ComboBoxList : public testing::Test {
 protected:
  static constexpr int rowHeight = 40;

  irr::gui::IGUIComboBox* addComboBox(const recti& place, int rows) {
    irr::gui::IGUIComboBox* comboBox = gui->addComboBox(place);
    for (int i = 0; i < rows; ++i) comboBox->addItem(std::to_wstring(i).c_str());
    setItemHeight(gui, comboBox, 10);
    // The second height has to replace the first, as when the setting changes while the box
    // exists.
    setItemHeight(gui, comboBox, rowHeight);
    return comboBox;
  }

  // Taps the box, and gives the place of its list; empty if the list is closed.
  recti openList(irr::gui::IGUIComboBox* comboBox) {
    tap(device.get(), comboBox);
    // A frame is drawn before the list is measured, so that its place is the one a user would see.
    gui->drawAll();
    for (const irr::gui::IGUIElement* child : comboBox->getChildren())
      if (child->getType() == irr::gui::EGUIET_LIST_BOX) return child->getAbsolutePosition();
    return recti();
  }

  const engine::Ref<irr::IrrlichtDevice> device = createNullDevice(800, 480);
  irr::gui::IGUIEnvironment* const gui = device->getGUIEnvironment();
};

TEST_F(ComboBoxList, IsAsHighAsItsRowsNeedAndStaysOnTheScreen) {
  const struct {
    int top, rows;
    recti list;
  } cases[] = {
      {100, 3, {50, 130, 250, 250}},  {400, 3, {50, 280, 250, 400}},
      {100, 20, {50, 130, 250, 450}},  // 8 rows fit below
      {300, 20, {50, 20, 250, 300}},   // 7 above
      {100, 0, {50, 130, 250, 170}},
  };
  // Three rows need 120. Below a box that ends at 430 only 50 are free, so the list opens upwards,
  // from 280 to 400. Long lists are cut to whole rows: 350 free pixels hold 8, and 300 hold 7. An
  // empty list is one row high.
  for (const auto& c : cases) {
    irr::gui::IGUIComboBox* comboBox = addComboBox(recti(50, c.top, 250, c.top + 30), c.rows);
    EXPECT_TRUE(openList(comboBox) == c.list) << c.top << ", " << c.rows;
    comboBox->remove();
  }
}

TEST_F(ComboBoxList, IsTappedRowByRowAtEachOpening) {
  irr::gui::IGUIComboBox* comboBox = addComboBox(recti(50, 100, 250, 130), 5);
  // Row 1 comes twice, so tapping the row that is already chosen has to work as well.
  for (const int row : {3, 1, 1, 4}) {
    const recti list = openList(comboBox);
    tap(device.get(), 100, list.UpperLeftCorner.Y + row * rowHeight + rowHeight / 2);
    EXPECT_EQ(comboBox->getSelected(), row);
  }
}

TEST_F(ComboBoxList, AFingerPushesItAndOnlyATapChooses) {
  irr::gui::IGUIComboBox* comboBox = addComboBox(recti(50, 100, 250, 130), 20);
  const int top = openList(comboBox).UpperLeftCorner.Y;
  Finger finger(device.get());
  finger.press(100, top + 6 * rowHeight);
  // Five rows upwards push the list by 200 pixels and choose nothing.
  finger.move(100, top + rowHeight);
  finger.lift();
  EXPECT_EQ(comboBox->getSelected(), 0);
  finger.press(100, top + rowHeight / 2);
  // A finger trembles: 2 and 4 pixels still make a tap. The upper row is now number 5, which shows
  // that the list has stayed open and pushed.
  finger.move(102, top + rowHeight / 2 + 4);
  finger.lift();
  EXPECT_EQ(comboBox->getSelected(), 5);
}

}  // namespace
