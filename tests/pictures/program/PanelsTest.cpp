// Panels of the real program, fed by another device.
#include <gtest/gtest.h>

#include <cmath>

#include "core/ini/IniFile.h"
#include "support/NetworkDevice.h"
#include "support/Pictures.h"
#include "support/Program.h"

namespace {

using irr::video::IImage;

// All data come from that port, and one panel has the whole page.
IniFile createConfig(int port, int panelKind) {
  // Port and panel kind vary from call to call, so they are set after the fixed text has been
  // read.
  IniFile config;
  config.setFromString(
      "major = 3\nminor = 0\nSensorCount = 2\n[S1]\nFactoryIndex = 2\nbufferSize = 1048576\ntimeOut = 500\n"
      "[P0]\nViewPortTX = 1\nViewPortTY = 1\n");
  // Each data type from 0 to 20 is assigned to sensor 1, whose section S1 gets the port below.
  for (int type = 0; type <= 20; ++type) config.set("", std::string("D").append(std::to_string(type)), "1");
  config.set("", "PanelCount", "1");
  config.set("S1", "bindPort", std::to_string(port));
  config.set("P0", "FactoryIndex", std::to_string(panelKind));
  return config;
}

TEST(ProgramPanels, TheHorizonFollowsTheAttitudeSensor) {
  const ProgramHome home;
  const int port = freeUdpPort();
  std::filesystem::create_directory(home.path() / "data");
  ASSERT_TRUE(createConfig(port, 0).save(home / "data/config.ini"));
  Program program(home, {"800", "512"});  // the panel gets 800 x 480 of it
  ASSERT_TRUE(program.waitForWindow());

  constexpr int sky = 0x1477CC, earth = 0x6E431C, skyInTheRing = 0x0B3D6B;
  const auto showsSky = [](const IImage& image) {
    return !std::isnan(directionOf(image, {400, 240}, 170, skyInTheRing));
  };
  // Before the first packet the panel must be black, since a level horizon would be a false
  // statement.
  EXPECT_TRUE(program.waitForPicture([&](const IImage& image) { return pixel(image, 400, 200) == 0; }));
  EXPECT_FALSE(showsSky(*program.screenshot())) << "it pretends to be level";

  NetworkDevice device;
  // Sine and cosine of 30 degrees, from which the rotation matrices below are made.
  const double s = 0.5, c = 0.866025;
  const auto shows = [&](const Bytes& attitude, const std::function<bool(const IImage&)>& isExpected) {
    return program.waitForPicture([&](const IImage& image) {
      // The packet goes out again for every picture, so the attitude stays fresh however long the
      // wait lasts.
      device.send(port, SDatPart{1, 0, 1, attitude}.toBytes());
      return isExpected(image);
    });
  };
  // The first nine numbers are the rotation matrix, row by row. In a right bank the sky leans
  // left, to -30 degrees.
  EXPECT_TRUE(shows(image(c, s, 0., -s, c, 0., 0., 0., 1., 0, 1000), [&](const IImage& image) {
    return std::abs(directionOf(image, {400, 240}, 170, skyInTheRing) + 30) < 1;
  })) << "right bank of 30 degrees";
  EXPECT_TRUE(shows(image(1., 0., 0., 0., c, s, 0., -s, c, 0, 1000), [&](const IImage& image) {
    // Nose up moves the horizon down from 240 to 342. Sky at 332 and earth at 352 therefore
    // enclose it within 20 pixels, and column 471 avoids the marks of the scale.
    constexpr int besideTheScale = 471, horizon = 240 + 102;  // a third of the pitch picture below the middle
    return pixel(image, besideTheScale, horizon - 10) == sky &&
           pixel(image, besideTheScale, horizon + 10) == earth;
  })) << "nose up by 30 degrees";
  EXPECT_EQ(program.close(), 0) << program.output();
}

}  // namespace
