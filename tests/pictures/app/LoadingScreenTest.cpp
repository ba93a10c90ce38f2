/*
 * Draws the loading screen into a real window and looks at single pixels of the grabbed frame, to
 * find where the picture ends and how far the bar is filled. A second test swaps the skin's font
 * for one that records its lines, which shows how the hints are wrapped and placed. The last test
 * runs without a picture.
 */
#include <gtest/gtest.h>

#include "app/LoadingScreen.h"
#include "support/Devices.h"
#include "support/Pictures.h"
#include "support/RecordingFont.h"

using irr::core::dimension2du;
using irr::core::recti;

namespace {

TEST(LoadingScreen, ShowsThePictureAndTheProgress) {
  constexpr int red = 0xCC0000;
  struct {
    dimension2du screen;
    recti picture, bar;  // the bar's filled part when it is full
  } const cases[] = {
      {{1280, 720}, {0, 40, 1280, 680}, {324, 634, 956, 648}},
      {{600, 1024}, {0, 362, 600, 662}, {156, 902, 444, 922}},
  };
  for (const auto& c : cases) {
    const auto device = createWindowDevice(c.screen.Width, c.screen.Height);
    irr::video::ITexture* texture =
        addTexture(device->getVideoDriver(), "start", {{0xFF000000 | red, 0xFF000000 | red}}, 64);
    // Every step adds a quarter, so three steps fill three quarters of the bar. On the wide screen
    // it is filled up to 324 + 632 × 3/4 = 798.
    LoadingScreen screen(device.get(), texture, 0.25f);
    for (int i = 0; i < 3; ++i) screen.nextStep();

    // The software renderer copies a finished frame to the window and keeps it.
    const auto image = engine::Ref<irr::video::IImage>::adopt(engine::grabFrame(device->getVideoDriver()));
    const int centre = c.screen.Width / 2, top = c.picture.UpperLeftCorner.Y;
    const int bottom = c.picture.LowerRightCorner.Y;
    // The picture is twice as wide as high and takes the full width: 600 pixels give a height of
    // 300, centred from 362 to 662.
    EXPECT_TRUE(shows(*image, {{0, top, red}, {int(c.screen.Width) - 1, bottom - 1, red}}));
    EXPECT_NE(pixel(*image, centre, top - 1), red);
    EXPECT_NE(pixel(*image, centre, bottom), red);

    const int y = c.bar.getCenter().Y;
    const int filledTo = c.bar.UpperLeftCorner.X + c.bar.getWidth() * 3 / 4;
    const int filled = pixel(*image, c.bar.UpperLeftCorner.X, y), empty = pixel(*image, filledTo, y);
    EXPECT_GT(filled & 0xFF, (empty & 0xFF) + 50);
    EXPECT_EQ(pixel(*image, filledTo - 1, y), filled);
    // The unfilled part looks like the place beside the bar, so the bar has no background of its
    // own.
    EXPECT_EQ(pixel(*image, c.bar.UpperLeftCorner.X - 1, y), empty);

    screen.finish();
    const auto last = engine::Ref<irr::video::IImage>::adopt(engine::grabFrame(device->getVideoDriver()));
    EXPECT_EQ(pixel(*last, c.bar.LowerRightCorner.X - 1, y), filled);
  }
}

TEST(LoadingScreen, WrapsTheHintsBetweenPictureAndBar) {
  const auto device = createWindowDevice(480, 800);
  const auto font = engine::Ref<RecordingFont>::adopt(new RecordingFont);
  device->getGUIEnvironment()->getSkin()->setFont(font.get());
  irr::video::ITexture* texture = addTexture(device->getVideoDriver(), "start", {{0xFF000000}}, 64);
  LoadingScreen(device.get(), texture, 1).nextStep();

  std::wstring text;
  for (const auto& line : font->lines) {
    EXPECT_LE(line.text.size() * RecordingFont::letterWidth, 480u);
    // An empty line adds just a blank, so the two blanks before the second "Hint:" below show the
    // gap between the hints.
    text += line.text + L' ';
  }
  EXPECT_TRUE(text.starts_with(
      L"Hint: Turn your screen upright, and the pages follow with a layout of their own.  Hint: "))
      << testing::PrintToString(text);
  ASSERT_GE(font->lines.size(), 5u);
  // The hints have the same room above and below, within the area from 443 to 700.
  const int above = font->lines.front().place.UpperLeftCorner.Y - 443;
  const int below = 700 - font->lines.back().place.LowerRightCorner.Y;
  EXPECT_GT(above, 0);
  EXPECT_NEAR(above, below, 1);
}

TEST(LoadingScreen, GoesOnWithoutAPicture) {
  const auto device = createNullDevice();
  // Nothing is compared here: the test passes if the step returns without a texture to draw.
  LoadingScreen(device.get(), nullptr, 1).nextStep();
}

}  // namespace
