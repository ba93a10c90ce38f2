// The program's very first start, as the pilot sees it.
#include <gtest/gtest.h>

#include <cstdlib>

#include "core/time/Timing.h"
#include "support/Pictures.h"
#include "support/Program.h"

namespace {

using irr::video::IImage;

const irr::core::vector2di okButton(400, 437), installButton(620, 72);  // in a window of 800 x 480

bool showsQuestion(const IImage& image) {
  const int colour = pixel(image, okButton.X - 40, okButton.Y);
  // Green must be more than twice blue: 0x448800 passes with 136 over 0, while the grey 0x474747
  // fails with 71 against 142.
  return (colour >> 8 & 0xFF) > 2 * (colour & 0xFF);  // green
}
bool offersData(const IImage& image) { return pixel(image, installButton.X, installButton.Y) == 0x448800; }
bool showsMenuBar(const IImage& image) { return pixel(image, 8, 474) == 0x474747; }

class FirstStartProgram : public testing::Test {
 protected:
  // HOME has to change before a Program is built, so that the program finds the pilot's folder
  // there.
  FirstStartProgram() {
    std::filesystem::create_directory(userHome);
    setenv("HOME", userHome.c_str(), 1);
  }
  ~FirstStartProgram() override { setenv("HOME", oldHome.c_str(), 1); }
  bool exists(const std::string& name) { return std::filesystem::exists(home / name); }

  const ProgramHome home{ProgramHome::NEW};
  // Members are set before the constructor's body runs, so this keeps the HOME from before the
  // change, and the destructor can still read it.
  const std::string userHome = home / "pilot", oldHome = std::getenv("HOME");
};

// Three starts share one home. The inner blocks end each program before the next one begins.
TEST_F(FirstStartProgram, AsksUntilItHasAnAnswerAndNeverAgain) {
  {
    Program program(home, {"800", "480"});
    ASSERT_TRUE(program.waitForWindow());
    ASSERT_TRUE(program.waitForPicture(showsQuestion));
    // The screenshot proves that keys work while the question stands, yet it must not count as an
    // answer.
    program.pressKey("Insert");
    EXPECT_TRUE(waitUntil([&] { return exists("Screenshots/1.png"); }));
    EXPECT_EQ(program.close(), 0);
    // Neither file may exist after an unanswered question, or the next start would not ask again.
    EXPECT_FALSE(exists("data/data.ini"));
    EXPECT_FALSE(exists("data/3.0_data_created"));
  }
  {
    Program program(home, {"800", "480"});
    ASSERT_TRUE(program.waitForWindow());
    ASSERT_TRUE(program.waitForPicture(showsQuestion));
    program.choosePlaceOfData(home, userHome);
    program.click(okButton.X, okButton.Y);
    ASSERT_TRUE(program.acceptPreferences());
    ASSERT_TRUE(program.chooseSensors(offersData));
    // A new page needs this pause before it is clicked.
    delay(Program::restOfNewPages);
    program.click(installButton.X, installButton.Y);
    EXPECT_TRUE(waitUntil([&] {
      return exists("data/Packages/practice/data.ini") && exists("pilot/.Velmora/ChartData/Practice.sci");
    }));
    ASSERT_TRUE(program.waitForPicture(showsMenuBar));
    EXPECT_TRUE(exists("data/3.0_data_created"));
    EXPECT_TRUE(exists("pilot/.Velmora/Logs/log.txt"));
    EXPECT_EQ(program.close(), 0);
  }
  // With the answers stored, the menu bar has to come without any click.
  Program program(home, {"800", "480"});
  ASSERT_TRUE(program.waitForWindow());
  EXPECT_TRUE(program.waitForPicture(showsMenuBar));
  EXPECT_EQ(program.close(), 0);
}

}  // namespace
