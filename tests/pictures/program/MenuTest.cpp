#include "support/Pictures.h"
#include "support/Program.h"

namespace {

using irr::video::IImage;

TEST(MenuBar, ExitEndsTheProgramCleanly) {
  constexpr int windowBody = 0x283C4E, redButton = 0xBD2115;
  const ProgramHome home;
  Program program(home, {"1280", "720"});
  ASSERT_TRUE(program.waitForWindow());
  ASSERT_TRUE(program.waitForPicture([](const IImage& image) { return pixel(image, 400, 690) == 0x474747; }));
  program.click(480, 697);  // "Menu"
  ASSERT_TRUE(
      program.waitForPicture([](const IImage& image) { return pixel(image, 40, 240) == windowBody; }));
  program.click(148, 428);  // "Exit"

  irr::core::vector2di yes;
  ASSERT_TRUE(program.waitForPicture([&](const IImage& image) {
    for (yes.Y = 0; yes.Y < 720; ++yes.Y)
      for (yes.X = 0; yes.X < 1280; ++yes.X)
        if (pixel(image, yes.X, yes.Y) == redButton) return true;
    return false;
  }));
  program.click(yes.X + 5, yes.Y + 5);
  EXPECT_EQ(program.waitForEnd(), 0) << program.output();
}

}  // namespace
