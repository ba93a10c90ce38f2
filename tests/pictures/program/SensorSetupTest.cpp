// The pilot sets his sensors up in the real program.
#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "core/time/Timing.h"
#include "support/Pictures.h"
#include "support/Program.h"

namespace {

using irr::video::IImage;

// Clicks through the setup from a config that holds nothing but version numbers, then reads the
// sensor back from the stored file. A pixel's colour tells when each page has arrived, so no click
// goes to the page before it.
TEST(ProgramSensorSetup, WhatIsSetUpByHandIsThereAtTheNextStart) {
  constexpr int page = 0x40465B, windowBody = 0x283C4E, greenButton = 0x448800, markedRow = 0x0092D1;
  const ProgramHome home;
  writeFile(home / "data/config.ini", "major = 3\nminor = 0\n");
  Program program(home, {"1280", "720"});
  ASSERT_TRUE(program.waitForLoadingScreen());
  const auto waitForColour = [&](int x, int y, int colour) {
    return program.waitForPicture([&](const IImage& image) { return pixel(image, x, y) == colour; });
  };
  ASSERT_TRUE(waitForColour(5, 5, windowBody));
  program.chooseLastProfile();
  // This one point tells the windows apart: green while the list of sensors is in front, the plain
  // body colour while the sensor's settings cover it.
  ASSERT_TRUE(waitForColour(880, 690, greenButton));
  program.click(100, 190);  // the sensor that receives from other devices
  ASSERT_TRUE(waitForColour(350, 190, markedRow));
  program.click(150, 610);  // "Use"
  ASSERT_TRUE(waitForColour(880, 690, windowBody));
  delay(Program::restOfNewPages);
  program.click(1005, 686);  // "Ok" of the sensor's settings
  ASSERT_TRUE(waitForColour(880, 690, greenButton));
  delay(Program::restOfNewPages);
  program.click(980, 690);  // "Ok"
  ASSERT_TRUE(waitForColour(5, 5, page));

  // Read while the program still runs, so the last "Ok" must have stored the data, not the
  // closing.
  IniFile stored(home / "data/config.ini");
  EXPECT_EQ(stored.get("", "SensorCount"), "2");
  EXPECT_EQ(stored.get("", "D5"), "1");
  EXPECT_EQ(stored.get("S1", "FactoryIndex"), "2");
  EXPECT_EQ(program.close(), 0) << program.output();
}

}  // namespace
