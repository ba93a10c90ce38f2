/*
 * Parses small HTI pages, lays them out for a given width and compares the rectangle that comes
 * back with one worked out by hand. The font is the same small one throughout, ten pixels a
 * letter, so the expected widths can be counted in letters. Every case parses its text anew, so
 * none depends on the one before. The screen of 800 by 480 matters too, as some margins are a part
 * of its height.
 */
#include <gtest/gtest.h>

#include "dialogs/hypertext/ParseHTI.h"
#include "gui/text/FontScale.h"
#include "support/Devices.h"
#include "support/TinyFont.h"

using irr::core::recti;

namespace {

class HypertextLayoutTest : public testing::Test {
 protected:
  // The place of the page when it is laid out in that width.
  recti layOut(const std::string& text, int width, hypertext::Style style = {}) {
    // Set here for all callers, so a test gives only the parts of the style it is about.
    style.font = &font.get();
    return hypertext::parseHTI(text, {device.get(), folder / "", {}})->layOutForWidth(style, width);
  }

  TempFolder folder;
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice(800, 480);
  // Members are built in the order of their declaration, and the font needs the device, so it must
  // stay below it.
  TinyFont font{device.get()};
};

TEST_F(HypertextLayoutTest, PlacesEachElement) {
  const std::string tenWide = "xxxxxxxxxx";  // 100 pixels
  // In the second case two words with their space take 90 of 100 pixels and the third wraps, which
  // makes two lines and 38 pixels. In the last one three columns share 301 pixels, about 100 each;
  // three words would need 110, so the first column wraps after two and sets the height for all.
  const struct {
    std::string page;
    int width;
    recti place;
  } cases[] = {
      {R"(\T")" + tenWide + R"("\n)", 301, {0, 0, 100, 20}},
      {R"(\T"xxxx xxxx xxxx"\n)", 100, {0, 0, 90, 38}},
      {R"(\S0\0\0\0\1\\T")" + tenWide + R"("\n\n)", 301, {100, 0, 200, 20}},
      {R"(\S2\0\0\0\0\\T")" + tenWide + R"("\n\n)", 301, {0, 0, 121, 24}},
      {R"(\H\T")" + tenWide + R"("\n\n)", 301, {85, 0, 215, 26}},
      // The button's margin is 6 pixels, an eightieth of the screen's height.
      {R"(\L"b"\\T")" + tenWide + R"("\n\n)", 300, {0, 0, 300, 32}},
      {R"(\R\T"x"\n\\T"x"\n\\T"x"\n\n)", 301, {0, 0, 301, 60}},
      {R"(\C\T"xxx xxx xxx xxx"\n\\T"x"\n\\T"x"\n\n)", 301, {0, 0, 301, 38}},
  };
  for (const auto& c : cases) EXPECT_EQ(layOut(c.page, c.width), c.place) << c.page;
}

TEST_F(HypertextLayoutTest, AFrameTakesThreePixelsOnEachSide) {
  // Three letters are 30 pixels wide and 20 high; the frame adds 6 both ways.
  EXPECT_EQ(layOut(R"(\T"xxx"\n)", 301, {.hasFrame = true}), recti(0, 0, 36, 26));
  // Without a frame the seven letters would just fit into 70 pixels. The frame leaves 64, so the
  // text wraps.
  EXPECT_EQ(layOut(R"(\T"xxx xxx"\n)", 70, {.hasFrame = true}), recti(0, 0, 36, 44));
}

TEST_F(HypertextLayoutTest, FiguresKeepTheirShapeBetweenTheirMargins) {
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  const auto image = engine::Ref<irr::video::IImage>::adopt(
      driver->createImage(irr::video::ECF_A8R8G8B8, irr::core::dimension2du(40, 20)));
  driver->writeImageToFile(image.get(), (folder / "a.png").c_str());
  // The picture is twice as wide as high. A horizontal margin of 0.1 on each side leaves 400 of
  // 500 pixels, so it is 200 high; with the same vertical margin these 200 are eight tenths of
  // 250. A missing picture takes no height, whatever its margins.
  EXPECT_EQ(layOut(R"(\F"a.png"\0\0\n)", 500), recti(0, 0, 500, 250));
  EXPECT_EQ(layOut(R"(\F"a.png"\0.1\0.1\n)", 500), recti(0, 0, 500, 250));
  EXPECT_EQ(layOut(R"(\F"a.png"\0.1\0\n)", 500), recti(0, 0, 500, 200));
  EXPECT_EQ(layOut(R"(\F"missing.png"\0.1\0.1\n)", 500), recti(0, 0, 500, 0));
}

}  // namespace
