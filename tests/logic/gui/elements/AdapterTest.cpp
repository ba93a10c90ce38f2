/*
 * Puts a wrapped button and a wrapped text into a row and checks that the engine's elements inside
 * fill the places that the row gives to their wrappers.
 */
#include <gtest/gtest.h>

#include "gui/elements/containers/AggregateGUIElement.h"
#include "gui/elements/widgets/AggregatableGUIElementAdapter.h"
#include "support/Devices.h"

using irr::core::recti;

namespace {

TEST(AggregatableGUIElementAdapter, TheElementCoversIt) {
  const auto device = createNullDevice();
  irr::gui::IGUIEnvironment* environment = device->getGUIEnvironment();
  const auto button = addAggregatableButton(environment, L"Go", 1, 7);
  const auto text =
      addAggregatableStaticText(environment, L"there", irr::gui::EGUIA_UPPERLEFT, irr::gui::EGUIA_CENTER, 3);
  const auto row = engine::adopt(
      new AggregateGUIElement(environment, 1, 1, 1, 1, false, true, false, {button, text}, {}, false, -1,
                              nullptr, environment->getRootGUIElement(), recti(100, 100, 501, 151)));
  environment->drawAll();
  // 401 by 51 leaves 400 by 50 to share. Spaces of 1 and 3 make 100 and 300 of the width.
  EXPECT_EQ(getFirstGUIElementChild(button.get())->getAbsolutePosition(), recti(100, 100, 200, 150));
  EXPECT_EQ(getFirstGUIElementChild(button.get())->getID(), 7);
  EXPECT_EQ(getFirstGUIElementChild(text.get())->getAbsolutePosition(), recti(200, 100, 500, 150));

  // No frame is drawn before the check: the new size must reach the inner elements at once. 200 is
  // shared as 50 and 150.
  row->setRelativePosition(recti(0, 0, 201, 51));
  EXPECT_EQ(getFirstGUIElementChild(text.get())->getAbsolutePosition(), recti(50, 0, 200, 50));
}

}  // namespace
