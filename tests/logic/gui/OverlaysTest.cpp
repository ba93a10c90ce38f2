/*
 * Asks on a null device whether GUI elements cover a point or a rectangle, including an element
 * whose parent is hidden.
 */
#include <gtest/gtest.h>

#include "gui/Overlays.h"
#include "support/Devices.h"

TEST(Overlays, AnEdgeCoversAPointButNoRectangleAndHiddenElementsNothing) {
  using irr::core::recti, irr::core::vector2di;
  const auto device = createNullDevice();
  irr::gui::IGUIElement* root = device->getGUIEnvironment()->getRootGUIElement();
  irr::gui::IGUIElement* tab = device->getGUIEnvironment()->addTab({0, 0, 10, 10});
  irr::gui::IGUIElement* button = device->getGUIEnvironment()->addButton({20, 20, 40, 40}, tab);
  // (40, 40) is the button's lower right corner. The rectangle below shares just the edge x = 40
  // with it, which isn't enough.
  EXPECT_TRUE(isCoveredByElements(root, vector2di(40, 40)));
  EXPECT_FALSE(isCoveredByElements(root, recti(40, 20, 50, 40)));
  EXPECT_TRUE(isCoveredByElement(button, recti(39, 20, 50, 40)));
  // The button's own flag stays set; its hidden parent alone takes it out of account.
  tab->setVisible(false);
  EXPECT_FALSE(isCoveredByElements(root, vector2di(30, 30)));
  EXPECT_FALSE(isCoveredByElement(button, vector2di(30, 30)));
}
