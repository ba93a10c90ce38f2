/*
 * Works the developers' page by simulated touch at three window sizes and checks how its settings,
 * list, number box and message box answer. Frames go through drawPage, which clears to the skin's
 * background colour before the page draws itself. A disabled test shows the same page in a window
 * and keeps drawing it until that window is closed.
 */
#include "core/time/Timing.h"
#include "pictures/gui/GuiPage.h"
#include "support/Devices.h"
#include "support/Finger.h"
#include "support/Pictures.h"

namespace {

using irr::core::dimension2du;
using irr::core::recti;

void drawPage(irr::IrrlichtDevice* device, GuiPage& page) {
  drawFrame(device, page.getGui().getSkin().getColor("bg"), [&] { page.draw(); });
}

class GuiPageTest : public testing::TestWithParam<dimension2du> {
 protected:
  void draw() { drawPage(device.get(), page); }

  // Declared before the page, which is built from it and has to be destroyed first.
  engine::Ref<irr::IrrlichtDevice> device = createWindowDevice(GetParam().Width, GetParam().Height);
  GuiPage page{device.get()};
};

TEST_P(GuiPageTest, IsWorkedByFinger) {
  draw();
  const LayoutForm& settings = page.getSettings();
  tap(device.get(), settings.getElement("serial"));
  tap(device.get(), settings.getElement("unlocked"));
  EXPECT_FALSE(settings.getElement("port")->isVisible());
  EXPECT_TRUE(settings.getElement("node")->isVisible());
  EXPECT_TRUE(settings.getElement("reset")->isEnabled());

  tap(device.get(), page.getNumberBox().getIncrementButton());
  EXPECT_EQ(page.getNumberBox().getValue(), 43);

  // The finger goes down in the middle of the list and moves up by the list's whole height, so the
  // drag ends above its top edge and must still scroll it. The bar and the list have to agree on
  // the position exactly.
  const recti list = page.getList().getAbsolutePosition();
  const irr::core::position2di middle = list.getCenter();
  Finger finger(device.get());
  finger.press(middle.X, middle.Y);
  finger.move(middle.X, middle.Y - list.getHeight());
  draw();
  EXPECT_GT(page.getScrollBar().getPos(), 0.2f);
  EXPECT_EQ(page.getScrollBar().getPos(), page.getList().getScrollPosition());
  finger.lift();

  // The open message box must hold back the tap, so the value stays at 43. After the back key the
  // same tap counts again and makes it 44.
  const irr::gui::IGUIElement* screen = page.getGui().getEnvironment().getRootGUIElement();
  tap(device.get(), screen->getElementFromId(page.getGui().getSkin().getButtonStyle("redNormal")));
  draw();
  tap(device.get(), page.getNumberBox().getIncrementButton());
  EXPECT_EQ(page.getNumberBox().getValue(), 43) << "the question comes first";
  pressKey(device.get(), irr::KEY_BROWSER_BACK);
  draw();
  tap(device.get(), page.getNumberBox().getIncrementButton());
  EXPECT_EQ(page.getNumberBox().getValue(), 44);
}

INSTANTIATE_TEST_SUITE_P(Screens, GuiPageTest,
                         testing::Values(dimension2du(1280, 720), dimension2du(800, 480),
                                         dimension2du(480, 800)),
                         [](const auto& screen) {
                           // GoogleTest takes only letters, digits and underscores in these names,
                           // so an x joins the two numbers, as in 1280x720.
                           return std::to_string(screen.param.Width) + "x" +
                                  std::to_string(screen.param.Height);
                         });

TEST(GuiPage, DISABLED_StaysOpenUntilItsWindowIsClosed) {
  const auto device = createWindowDevice(1280, 720);
  GuiPage page(device.get());
  while (device->run()) {
    drawPage(device.get(), page);
    delay(30);
  }
}

}  // namespace
