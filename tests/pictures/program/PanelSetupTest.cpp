// The pilot arranges the pages in the real program.
#include "core/time/Timing.h"
#include "support/MenuTaps.h"
#include "support/Pictures.h"
#include "support/Program.h"

namespace {

using irr::video::IImage;

constexpr int page = 0x40465B, window = 0x283C4E, chosen = 0x0092D1;
constexpr int menuBar = 32;  // at most this many rows at an edge belong to the menu bar

// An attitude indicator below the upper left quarter of the page, and nothing else.
bool showsMovedPanel(const IImage& image) {
  const irr::core::recti panel = paintedArea(image, page, menuBar);
  return panel.getWidth() > 150 && std::abs(panel.getCenter().X - 200) < 3 && panel.UpperLeftCorner.Y > 100 &&
         panel.LowerRightCorner.Y < 360;
}

TEST(ProgramPanelSetup, AnAddedPanelStandsThereAfterARestartAndOnlyInItsOrientation) {
  const ProgramHome home;
  writeFile(home / "data/config.ini", "major = 3\nminor = 0\n");
  {
    Program program(home, {"800", "480"});
    const auto shows = [&](int x, int y, int colour) {
      return program.waitForPicture([=](const IImage& image) { return pixel(image, x, y) == colour; });
    };
    ASSERT_TRUE(program.waitForWindow());
    ASSERT_TRUE(tapMenuEntry(program, L"Panel Setup"));
    ASSERT_TRUE(shows(100, 400, window));
    program.click(200, 60);  // the first kind
    ASSERT_TRUE(shows(200, 60, chosen));
    program.click(120, 325);  // "Add"
    ASSERT_TRUE(shows(440, 60, chosen));
    program.drag(430, 20, 790, 20);  // the window, to the right
    program.drag(200, 100, 200, 220);
    delay(Program::restOfNewPages);
    program.click(740, 460);  // "Ok"
    EXPECT_TRUE(program.waitForPicture(showsMovedPanel));
    EXPECT_EQ(program.close(), 0) << program.output();
  }
  Program program(home, {"800", "480"});
  ASSERT_TRUE(program.waitForWindow());
  EXPECT_TRUE(program.waitForPicture(showsMovedPanel));
  program.resizeWindow(480, 700);
  EXPECT_TRUE(program.waitForPicture([](const IImage& image) {
    return pixel(image, 240, 350) == page && paintedArea(image, page, menuBar).getWidth() <= 0;
  }));
  EXPECT_EQ(program.close(), 0) << program.output();
}

}  // namespace
