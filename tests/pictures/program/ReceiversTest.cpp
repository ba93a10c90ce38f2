// The real program with the devices that it knows by their own protocols.
#include <gtest/gtest.h>

#include <cmath>

#include "core/ini/IniFile.h"
#include "support/GDL90Device.h"
#include "support/Pictures.h"
#include "support/Program.h"

namespace {

using irr::video::IImage;

// Sends GDL90 datagrams to the UDP port that the config gave the program at its start, and
// measures in which direction the sky's colour lies on the screen. A value of 30 in flight must
// show as -30, within one degree. Heartbeats alone must then make that colour vanish.
TEST(ProgramReceivers, TheHorizonFollowsAGDL90ReceiverAndGoesWithIt) {
  const ProgramHome home;
  const int port = freeUdpPort();
  writeFile(home / "data/config.ini",
            "major = 3\nminor = 0\nSensorCount = 2\nD1 = 1\nPanelCount = 1\n[P0]\nFactoryIndex = 0\n"
            "ViewPortTX = 1\nViewPortTY = 1\n[S1]\nFactoryIndex = 6\nport = " +
                std::to_string(port));
  Program program(home, {"800", "512"});
  ASSERT_TRUE(program.waitForWindow());

  constexpr int skyInTheRing = 0x0B3D6B;
  const auto upwards = [](const IImage& image) { return directionOf(image, {400, 240}, 170, skyInTheRing); };
  GDL90Device device(port);
  // Each check sends the data anew. NaN, the result without sky, fails the comparison, so the wait
  // goes on.
  EXPECT_TRUE(program.waitForPicture([&](const IImage& image) {
    device.fly({.longitude = 8, .latitude = 47}, 30);
    return std::abs(upwards(image) + 30) < 1;
  }));
  EXPECT_TRUE(program.waitForPicture([&](const IImage& image) {
    device.send({gdl90::heartbeat()});
    return std::isnan(upwards(image));
  }));
  EXPECT_EQ(program.close(), 0) << program.output();
}

}  // namespace
