// The map of the real program over the practice region, fed by another device.
#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "map2d/MapSettings.h"
#include "support/NetworkDevice.h"
#include "support/Pictures.h"
#include "support/Program.h"
#include "support/TestChart.h"

namespace {

using irr::video::IImage;

IniFile createConfig(int port) {
  IniFile config;
  config.setFromString(
      "major = 3\nminor = 0\nSensorCount = 2\nPanelCount = 1\n[S1]\nFactoryIndex = 2\nbufferSize = 1048576\n"
      "timeOut = 500\n[P0]\nFactoryIndex = 2\nViewPortTX = 1\nViewPortTY = 1\n");
  for (int type = 0; type <= 20; ++type) config.set("", "D" + std::to_string(type), "1");
  config.set("S1", "bindPort", std::to_string(port));
  MapSettings().write(config, "P0");
  return config;
}

TEST(ProgramMap, FollowsTheAircraftTurnsWithItAndStaysWhenItIsLost) {
  const ProgramHome home;
  const int port = freeUdpPort();
  ASSERT_TRUE(createConfig(port).save(home / "data/config.ini"));
  installPracticeChart(home / ".Velmora/ChartData");
  Program program(home, {"800", "512"});  // the panel gets 800 x 480 of it, and a kilometre 6.14 pixels
  ASSERT_TRUE(program.waitForWindow());

  NetworkDevice device;
  const auto flyUntil = [&](const std::vector<Dot>& dots) {
    return program.waitForPicture([&](const IImage& picture) {
      device.send(port, SDatPart{4, 0, 1, image(0., 0., 1000)}.toBytes());
      device.send(port, SDatPart{2, 0, 1, image(90., 1000)}.toBytes());
      return bool(shows(picture, dots, 30));
    });
  };
  // The southern edge of the inner terminal area runs 3 km south of the aircraft.
  constexpr int edge = 0xE0B400;
  EXPECT_TRUE(flyUntil({{400, 240, 0xFFFFFF}, {510, 256, edge}}));
  program.click(20, 455);
  EXPECT_TRUE(flyUntil({{400, 360, 0xFFFFFF}, {416, 250, edge}})) << "track up";
  program.click(20, 455);
  EXPECT_TRUE(program.waitForPicture([](const IImage& picture) {
    return bool(shows(picture, {{400, 240, 0xFF0000}, {510, 256, edge}}, 30));
  }));
  EXPECT_EQ(program.close(), 0) << program.output();
}

}  // namespace
