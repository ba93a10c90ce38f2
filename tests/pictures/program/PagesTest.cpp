// The pages of the real program.
#include <gtest/gtest.h>

#include "support/Pictures.h"
#include "support/Program.h"

namespace {

using irr::video::IImage;

constexpr int page = 0x40465B;
constexpr int menuBar = 32;  // at most this many rows at an edge belong to the menu bar

// An attitude indicator in the left half of a wide screen, and one in the lower half of a tall one.
const std::string config = R"(
major = 3
minor = 0
PanelCount = 2
[P0]
FactoryIndex = 0
ViewPortTX = 0.5
ViewPortTY = 1
[P1]
FactoryIndex = 0
Portrait = 1
ViewPortSY = 0.5
ViewPortTX = 1
ViewPortTY = 1
)";

bool isOnlyIn(const IImage& image, const irr::core::recti& half) {
  const irr::core::recti painted = paintedArea(image, page, menuBar);
  return painted.getArea() > 0 && half.isPointInside(painted.UpperLeftCorner) &&
         half.isPointInside(painted.LowerRightCorner);
}

TEST(ProgramPages, TurningTheScreenShowsTheOtherLayout) {
  const ProgramHome home;
  writeFile(home / "data/config.ini", config);
  Program program(home, {"800", "480"});
  ASSERT_TRUE(program.waitForWindow());
  EXPECT_TRUE(program.waitForPicture([](const IImage& image) { return isOnlyIn(image, {0, 0, 400, 480}); }));
  program.resizeWindow(480, 700);
  EXPECT_TRUE(program.waitForPicture([](const IImage& image) {
    return isOnlyIn(image, {0, 350, 480, 700});
  }));
  EXPECT_EQ(program.close(), 0) << program.output();
}

TEST(ProgramPages, ATapRemovesAMessage) {
  const ProgramHome home;
  writeFile(home / "data/config.ini", "major = 2\nminor = 13");  // the pilot is told of the new version
  Program program(home, {"800", "480"});
  ASSERT_TRUE(program.waitForWindow());
  // The message stands above the map's compass, over ground of which nothing is known.
  constexpr int x = 500, y = 399, above = 300;
  const auto isOnGround = [](const IImage& image, int row) { return pixel(image, x, row) == 0x1A1C22; };
  EXPECT_TRUE(program.waitForPicture(
      [&](const IImage& image) { return isOnGround(image, above) && !isOnGround(image, y); }));
  program.click(x, y);
  EXPECT_TRUE(program.waitForPicture([&](const IImage& image) { return isOnGround(image, y); }));
  EXPECT_EQ(program.close(), 0) << program.output();
}

}  // namespace
