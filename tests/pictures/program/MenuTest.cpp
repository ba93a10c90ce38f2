/*
 * Taps entries of the menu bar in the real program and judges the result by the colours of single
 * pixels. Each test starts a program in a fresh home, waits for its window, taps an entry and
 * polls pictures until the expected one appears. Then it checks that the program ends with 0.
 */
#include "core/time/Timing.h"
#include "support/MenuTaps.h"
#include "support/Pictures.h"
#include "support/Program.h"

namespace {

using irr::video::IImage;

TEST(MenuBar, ExitEndsTheProgramCleanly) {
  constexpr int redButton = 0xBD2115;
  const ProgramHome home;
  Program program(home, {"1280", "720"});
  ASSERT_TRUE(program.waitForWindow());
  ASSERT_TRUE(tapMenuEntry(program, L"Exit"));

  // The search leaves the position of its hit here. Going row by row, it stops at the button's
  // upper edge, hence the 5 pixels added for the click.
  irr::core::vector2di yes;
  ASSERT_TRUE(program.waitForPicture([&](const IImage& image) {
    for (yes.Y = 0; yes.Y < 720; ++yes.Y)
      for (yes.X = 0; yes.X < 1280; ++yes.X)
        if (pixel(image, yes.X, yes.Y) == redButton) return true;
    return false;
  }));
  delay(Program::restOfNewPages);
  program.click(yes.X + 5, yes.Y + 5);
  EXPECT_EQ(program.waitForEnd(), 0) << program.output();
}

TEST(MenuBar, HelpOpensTheManualBelowTheMessages) {
  constexpr int window = 0x283C4E, viewWithoutSensors = 0x000000;
  const ProgramHome home;
  writeFile(home / "data/config.ini", "major = 2\nminor = 13");  // the pilot is told of the new version
  Program program(home, {"1280", "720"});
  ASSERT_TRUE(program.waitForWindow());
  const auto shows = [&](int x, int y, int colour) {
    return program.waitForPicture([=](const IImage& image) { return pixel(image, x, y) == colour; });
  };
  ASSERT_TRUE(tapMenuEntry(program, L"help"));
  EXPECT_TRUE(shows(400, 690, window));
  // Its light grey lets the page shine through.
  EXPECT_TRUE(program.waitForPicture([](const IImage& image) { return pixel(image, 640, 594) >= 0xA00000; }));
  program.click(640, 690);  // "Ok"
  // Behind the closed manual the view is black again, as no sensor feeds it.
  EXPECT_TRUE(shows(400, 600, viewWithoutSensors));
  EXPECT_EQ(program.close(), 0) << program.output();
}

}  // namespace
