// The pages of the real program.
#include <gtest/gtest.h>

#include <cmath>

#include "core/ini/IniFile.h"
#include "support/NetworkDevice.h"
#include "support/Pictures.h"
#include "support/Program.h"

namespace {

using irr::video::IImage;

constexpr int page = 0x40465B;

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

// The halves that show something: "left", "right", "upper", "lower".
bool isOnlyIn(const IImage& image, const irr::core::recti& half) {
  const irr::core::recti painted = paintedArea(image, page);
  return painted.getArea() > 0 && half.isPointInside(painted.UpperLeftCorner) &&
         half.isPointInside(painted.LowerRightCorner);
}

TEST(ProgramPanels, TurningTheScreenShowsTheOtherLayout) {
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

TEST(ProgramPanels, ATapRemovesAMessage) {
  const ProgramHome home;
  writeFile(home / "data/config.ini", "major = 2\nminor = 13");  // the pilot is told of the new version
  Program program(home, {"800", "480"});
  ASSERT_TRUE(program.waitForWindow());
  irr::core::recti box;
  EXPECT_TRUE(program.waitForPicture([&](const IImage& image) {
    box = paintedArea(image, page);
    return box.getWidth() > 100 && box.getWidth() < 500 && box.UpperLeftCorner.Y > 300;
  }));
  program.click(box.getCenter().X, box.getCenter().Y);
  EXPECT_TRUE(program.waitForPicture([&](const IImage& image) {
    return pixel(image, box.UpperLeftCorner.X + 1, box.UpperLeftCorner.Y + 1) == page;
  }));
  EXPECT_EQ(program.close(), 0) << program.output();
}

// An attitude indicator on the whole page, and another device that tells it the attitude.
const std::string attitudeFromTheNetwork = R"(
major = 3
minor = 0
SensorCount = 2
D1 = 1
PanelCount = 1
[S1]
FactoryIndex = 2
bufferSize = 1048576
timeOut = 500
[P0]
FactoryIndex = 0
ViewPortTX = 1
ViewPortTY = 1
)";

TEST(ProgramPanels, TheHorizonFollowsTheAttitudeSensor) {
  const ProgramHome home;
  const int port = freeUdpPort();
  IniFile config;
  config.setFromString(attitudeFromTheNetwork);
  config.set("S1", "bindPort", std::to_string(port));
  ASSERT_TRUE(config.save(home / "data/config.ini"));
  Program program(home, {"800", "480"});
  ASSERT_TRUE(program.waitForWindow());

  constexpr int sky = 0x1477CC, earth = 0x6E431C, skyInTheRing = 0x0B3D6B;
  const auto showsSky = [](const IImage& image) {
    return !std::isnan(directionOf(image, {400, 240}, 170, skyInTheRing));
  };
  EXPECT_TRUE(program.waitForPicture([&](const IImage& image) { return pixel(image, 400, 200) == 0; }));
  EXPECT_FALSE(showsSky(*program.screenshot())) << "it pretends to be level";

  NetworkDevice device;
  const double s = 0.5, c = 0.866025;
  const auto shows = [&](const Bytes& attitude, const std::function<bool(const IImage&)>& isExpected) {
    return program.waitForPicture([&](const IImage& image) {
      device.send(port, SDatPart{1, 0, 1, attitude}.toBytes());
      return isExpected(image);
    });
  };
  EXPECT_TRUE(shows(image(c, s, 0., -s, c, 0., 0., 0., 1., 0, 1000), [&](const IImage& image) {
    return std::abs(directionOf(image, {400, 240}, 170, skyInTheRing) + 30) < 1;
  })) << "right bank of 30 degrees";
  EXPECT_TRUE(shows(image(1., 0., 0., 0., c, s, 0., -s, c, 0, 1000), [&](const IImage& image) {
    constexpr int besideTheScale = 471, horizon = 240 + 102;  // a third of the pitch picture below the middle
    return pixel(image, besideTheScale, horizon - 10) == sky &&
           pixel(image, besideTheScale, horizon + 10) == earth;
  })) << "nose up by 30 degrees";
  EXPECT_EQ(program.close(), 0) << program.output();
}

}  // namespace
