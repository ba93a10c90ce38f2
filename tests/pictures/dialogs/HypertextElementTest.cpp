/*
 * Shows hypertext pages in a viewer on a black window and reads the pixels of the drawn frames.
 * The fixture puts a red figure into a temporary folder, which the viewer gets as the place of its
 * files, and each test sets a page that uses it. One test checks the layout and the clipping at
 * the rim, the other follows a link with a finger.
 */
#include "dialogs/hypertext/HypertextElement.h"
#include "support/Devices.h"
#include "support/Finger.h"
#include "support/Pictures.h"
#include "support/TempFolder.h"
#include "support/TestGui.h"

using irr::core::recti;
using irr::video::IImage;

namespace {

class HypertextElementPictures : public testing::Test {
 protected:
  // The members below are ready when this body runs, so the folder and the driver can be used to
  // write the figure.
  HypertextElementPictures() {
    irr::video::IVideoDriver* driver = device->getVideoDriver();
    const auto red = engine::Ref<IImage>::adopt(
        driver->createImage(irr::video::ECF_A8R8G8B8, irr::core::dimension2du(8, 16)));
    red->fill(irr::video::SColor(0xFFFF0000));
    driver->writeImageToFile(red.get(), (folder / "red.png").c_str());
  }

  engine::Ref<IImage> frame() {
    return drawFrame(device.get(), irr::video::SColor(0xFF000000),
                     [this] { device->getGUIEnvironment()->drawAll(); });
  }
  // The page's own area, inside the viewer's rim.
  recti getPage() const {
    const int rim = device->getGUIEnvironment()->getSkin()->getSize(irr::gui::EGDS_TEXT_DISTANCE_X);
    return {100 + rim, 50 + rim, 500 - rim, 250 - rim};
  }

  TempFolder folder;
  engine::Ref<irr::IrrlichtDevice> device = createWindowDevice(600, 300);
  TestGui gui{device.get()};
  engine::Ref<HypertextElement> viewer =
      engine::adopt(new HypertextElement(device.get(), recti(100, 50, 500, 250), {}, folder / "",
                                         device->getGUIEnvironment()->getRootGUIElement()));
};

TEST_F(HypertextElementPictures, ShowsTextsAndFiguresInsideItsRim) {
  constexpr int red = 0xFF0000, cyan = 0x00E5FF;
  viewer->setFlexibleFont(&gui.getFont());
  viewer->setHTI(R"(\C \F"red.png"\0.25\0\n \\S8\0\229\255\0\\T"III"\n\n \n)");
  const auto image = frame();

  // The figure is half as wide as its column, and longer than the page.
  const recti page = getPage();
  // The figure is centred in the left column, with a quarter of the column free on either side. It
  // keeps its shape of 8 by 16, so it would be 200 minus one rim high, while the page has 200
  // minus two rims: its end must be cut off.
  const int column = page.getWidth() / 2, left = page.UpperLeftCorner.X + column / 4,
            right = left + column / 2, top = page.UpperLeftCorner.Y, bottom = page.LowerRightCorner.Y;
  EXPECT_TRUE(shows(*image, {{left + 2, top + 2, red}, {right - 3, bottom - 2, red}}));
  for (const auto& [x, y] :
       {std::pair(left - 2, top + 2), {right + 2, top + 2}, {left + 2, top - 2}, {left + 2, bottom + 1}})
    EXPECT_NE(pixel(*image, x, y), red) << x << ", " << y;

  int letters = 0;
  for (int x = page.UpperLeftCorner.X + column; x < page.LowerRightCorner.X; ++x)
    letters += pixel(*image, x, top + 14) == cyan && pixel(*image, x - 1, top + 14) != cyan;
  EXPECT_EQ(letters, 3);
}

TEST_F(HypertextElementPictures, ALinkGivesWayToTheFinger) {
  writeFile(folder / "red", R"(\F"red.png"\0\0\n)");
  viewer->setFlexibleFont(&gui.getFont());
  viewer->setHTI(R"(\L"red"\\T"Attitude indicator"\n\n)");
  const irr::core::vector2di link(300, getPage().UpperLeftCorner.Y + 4);
  // Every call draws a new frame, so the number of calls matters: after the lift the first still
  // shows the old page, and the second the new one.
  const auto lookAtLink = [&] { return pixel(*frame(), link.X, link.Y); };

  const int resting = lookAtLink();
  Finger finger(device.get());
  finger.press(link.X, link.Y);
  EXPECT_LT(lookAtLink(), resting) << "pressed buttons are darker";
  finger.lift();
  EXPECT_EQ(lookAtLink(), resting) << "for a frame it says that it loads";
  EXPECT_EQ(lookAtLink(), 0xFF0000);
}

}  // namespace
