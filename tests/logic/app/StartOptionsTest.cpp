#include <gtest/gtest.h>

#include <filesystem>

#include "app/AppHome.h"
#include "app/StartOptions.h"
#include "core/ini/IniFile.h"

namespace {

using irr::core::dimension2du;

TEST(StartOptions, TheCommandLineGivesSizeAndFullScreen) {
  const auto window = StartOptions::fromArguments("800", "480", "0");
  ASSERT_TRUE(window);
  EXPECT_EQ(window->windowSize, dimension2du(800, 480));
  EXPECT_FALSE(window->fullscreen);
  EXPECT_TRUE(window->mipMaps);
  EXPECT_TRUE(StartOptions::fromArguments("800", "480", "1")->fullscreen);
}

TEST(StartOptions, WrongArgumentsGiveNoOptions) {
  const char* arguments[] = {"velmora", "1", "2", "3", "4"};
  EXPECT_FALSE(StartOptions::read(2, arguments));
  EXPECT_FALSE(StartOptions::read(5, arguments));
  EXPECT_FALSE(StartOptions::fromArguments("0", "480", "0"));
  EXPECT_FALSE(StartOptions::fromArguments("800", "-1", "0"));
  EXPECT_FALSE(StartOptions::fromArguments("wide", "high", "0"));
}

TEST(StartOptions, TheWindowLeavesATenthOfTheDesktopFree) {
  IniFile nothing;
  const StartOptions options = StartOptions::fromDesktopConfig(nothing, {1920, 1080});
  EXPECT_EQ(options.windowSize, dimension2du(1728, 972));
  EXPECT_FALSE(options.fullscreen);
  EXPECT_TRUE(options.mipMaps);
  EXPECT_EQ(options.driver, irr::video::EDT_OGLES2);
  EXPECT_EQ(StartOptions::fromDesktopConfig(nothing, {1280, 1024}).windowSize, dimension2du(1152, 648));
}

TEST(StartOptions, TheDesktopConfigIsComparedExactly) {
  IniFile config;
  config.setFromString("fullscreen = yes\nmipmaps = no\ndriver = gl\n");
  const StartOptions options = StartOptions::fromDesktopConfig(config, {1920, 1080});
  EXPECT_TRUE(options.fullscreen);
  EXPECT_EQ(options.windowSize, dimension2du(1920, 1080));
  EXPECT_FALSE(options.mipMaps);
  EXPECT_EQ(options.driver, irr::video::EDT_OPENGL);
  config.setFromString("driver = GL\n");
  EXPECT_EQ(StartOptions::fromDesktopConfig(config, {1920, 1080}).driver, irr::video::EDT_OGLES2);
}

TEST(AppHome, IsTheFolderOfTheProgram) {
  const std::string here = std::filesystem::current_path().string() + "/";
  const std::pair<const char*, std::string> cases[] = {
      {"/opt/app/velmora", "/opt/app/"},
      {"./bin/velmora", here + "bin/"},
      {"bin/velmora", here + "bin/"},
      {"./velmora", here},
      {"velmora", here},
  };
  for (const auto& [programPath, home] : cases) EXPECT_EQ(findAppHome(programPath), home);
}

}  // namespace
