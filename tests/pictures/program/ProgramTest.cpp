// The real program from its start to its end, as the pilot sees it.
#include <gtest/gtest.h>

#include <filesystem>

#include "support/Devices.h"
#include "support/Pictures.h"
#include "support/Program.h"

namespace {

using irr::video::IImage;

constexpr int page = 0x40465B;

bool showsPageWithFrameRate(const IImage& image) {
  const irr::core::dimension2di size(image.getDimension());
  // The middle is tested first, so a picture of another page is dismissed before the letters are
  // counted.
  if (pixel(image, size.Width / 2, size.Height / 2) != page) return false;
  // A pixel counts as light if its red part is at least 0xC0. More than 20 of the 1800 are enough,
  // as the digits change.
  int light = 0;  // white letters on black, their edges smooth
  for (int y = 0; y < 30; ++y)
    for (int x = 0; x < 60; ++x) light += pixel(image, x, y) > 0xC00000;
  return pixel(image, 0, 0) == 0 && light > 20;
}

// How often the program has adapted itself to a new size of its window.
int countRebuilds(const ProgramHome& home) {
  const std::string log = readFile(home / ".Velmora/Logs/log.txt"), entry = "processing screen change";
  int count = 0;
  // Each search starts one character behind the last hit, otherwise it would find the same entry
  // for ever.
  for (size_t at = log.find(entry); at != std::string::npos; at = log.find(entry, at + 1)) ++count;
  return count;
}

TEST(Program, WrongArgumentsGiveTheUsageLine) {
  const ProgramHome home;
  // One argument alone is too few, and a width of 0 is no size.
  for (const std::vector<std::string>& arguments : {std::vector<std::string>{"800"}, {"0", "480"}}) {
    Program program(home, arguments);
    EXPECT_EQ(program.waitForEnd(), 0);
    EXPECT_EQ(program.output(),
              "Usage: " + home / "velmora" + " without parameters or " + home / "velmora" +
                  " <resolution width> <resolution height> [<fullscreen 0|1 (optional)>]\n");
  }
}

TEST(Program, WithoutADisplayItSaysSoAndFails) {
  const ProgramHome home;
  // The value is copied, because setenv may invalidate the text that getenv points to.
  const std::string display = std::getenv("DISPLAY");
  setenv("DISPLAY", ":4242", 1);
  Program program(home, {"640", "360"});
  EXPECT_GT(program.waitForEnd(), 0);
  EXPECT_NE(program.output().find("Velmora can't open a window"), std::string::npos);
  // The later tests need the real display again.
  setenv("DISPLAY", display.c_str(), 1);
}

TEST(Program, ShowsItsPageTakesAScreenshotFollowsItsWindowAndEndsCleanly) {
  const ProgramHome home;
  Program program(home);
  ASSERT_TRUE(program.waitForWindow());
  EXPECT_EQ(program.windowSize(),
            irr::core::dimension2di(1152, 648));  // nine tenths of the 1280 x 720 screen
  ASSERT_TRUE(program.waitForPicture(showsPageWithFrameRate));

  program.pressKey("Insert");
  const std::string shot = home / "Screenshots/1.png";
  // The file can exist before its content is written, so its size is awaited as well.
  ASSERT_TRUE(
      waitUntil([&] { return std::filesystem::exists(shot) && std::filesystem::file_size(shot) > 0; }));

  // Two sizes follow each other without a wait, and the count below allows one rebuild for both.
  program.resizeWindow(700, 500);
  program.resizeWindow(480, 640);
  ASSERT_TRUE(program.waitForPicture(showsPageWithFrameRate));
  EXPECT_TRUE(waitUntil([&] { return countRebuilds(home) > 0; }));

  EXPECT_EQ(program.close(), 0) << program.output();
  // Counted after the end, when no further rebuild can be logged.
  EXPECT_EQ(countRebuilds(home), 1);

  // This device opens no window and serves to decode the screenshot, which was taken before the
  // window changed its size.
  const auto device = createNullDevice();
  const auto image = engine::Ref<IImage>::adopt(device->getVideoDriver()->createImageFromFile(shot.c_str()));
  ASSERT_TRUE(image);
  EXPECT_TRUE(showsPageWithFrameRate(*image));
}

TEST(Program, OutlivesTheSmallestWindow) {
  const ProgramHome home;
  Program program(home, {"1", "1"});
  ASSERT_TRUE(program.waitForLoadingScreen());
  program.resizeWindow(800, 480);
  ASSERT_TRUE(program.waitForPicture(asksForSensors));
  // A window of one pixel shows nothing to recognise, so the log tells when the program has
  // adapted. The count is taken before the change, as earlier rebuilds are in the log too.
  const auto resizeAndWait = [&](int width, int height) {
    const int rebuilds = countRebuilds(home);
    program.resizeWindow(width, height);
    return waitUntil([&] { return countRebuilds(home) > rebuilds; });
  };
  ASSERT_TRUE(resizeAndWait(1, 1));
  ASSERT_TRUE(resizeAndWait(800, 480));
  // After both changes of size the question must still accept an answer and lead to the page.
  EXPECT_TRUE(program.chooseSensors(showsPageWithFrameRate));
  EXPECT_EQ(program.close(), 0) << program.output();
}

}  // namespace
