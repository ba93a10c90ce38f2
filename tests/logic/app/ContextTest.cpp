/*
 * Checks the context that holds the program together: the pace of its frames, screen changes,
 * panels, messages, paths, web addresses and the check for missing files. Each test gets a home
 * folder of its own, a device without a real window and a context built on both. Frames pass only
 * when a test calls yieldAndUpdate() or runs a modal loop, so a change made in between shows at
 * the next of them.
 */
#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

#include "app/Context.h"
#include "app/StandardConfig.h"
#include "core/math/ChartPosition.h"
#include "core/text/Strings.h"
#include "core/time/Timing.h"
#include "gui/ModalLoop.h"
#include "panels/PanelManager.h"
#include "support/Devices.h"
#include "support/Finger.h"
#include "support/Program.h"

namespace {

using irr::core::dimension2du;

class ContextTest : public testing::Test {
 protected:
  void resize(const dimension2du& size) { device->getVideoDriver()->OnResize(size); }

  ProgramHome home;
  // The context gets a bare pointer to the device, so the device is declared before it and
  // destroyed after it.
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice(800, 480);
  Context context{device.get(), (home / "velmora").c_str()};
};

TEST_F(ContextTest, FramesAreKeptApart) {
  // Its only use is to start the measurement right after a frame; two whole gaps are then timed.
  context.yieldAndUpdate();
  const double begin = getSecs();
  context.yieldAndUpdate();
  context.yieldAndUpdate();
  EXPECT_GE(getSecs() - begin, 2 * 0.035);
}

TEST_F(ContextTest, AScreenChangeWaitsUntilTheLastLockIsDropped) {
  int rebuilt = 0;
  // Reads the width from the context, so the new screen has to be in place before the callbacks
  // run.
  context.addResizeCallback([&] { rebuilt = context.getScreen().screenWidth; });
  EXPECT_EQ(context.yieldAndUpdate(), SCREEN_UNCHANGED);
  // Locks are counted: after two grabs, one drop isn't enough.
  context.grabResizeLock();
  context.grabResizeLock();
  resize({480, 800});
  EXPECT_EQ(context.yieldAndUpdate(), SCREEN_CHANGE_PENDING);
  // Waits for more than a second, so that only the remaining lock can still hold the change back.
  delay(1100);
  context.dropResizeLock();
  EXPECT_EQ(context.yieldAndUpdate(), SCREEN_CHANGE_PENDING);
  EXPECT_FALSE(context.getScreen().portrait);
  context.dropResizeLock();
  EXPECT_EQ(context.yieldAndUpdate(), SCREEN_CHANGED);
  EXPECT_EQ(rebuilt, 480);
  EXPECT_TRUE(context.getScreen().portrait);
  EXPECT_EQ(context.yieldAndUpdate(), SCREEN_UNCHANGED);
}

TEST_F(ContextTest, KindsOfPanelsStandAtTheirStoredPlaces) {
  IniFile config = createStandardConfig(context.getPath("media/defaults/"));
  const auto& kinds = context.getPanelManager().getPanelFactories();
  for (int i = 0; i < convertStringTo<int>(config.get("", "PanelCount")); ++i) {
    const std::string panel = std::string("P").append(std::to_string(i));
    // The stored index must lead to the kind with the stored name. A kind inserted among the
    // others would shift those behind it and break stored configurations.
    const auto& kind = kinds.at(convertStringTo<int>(config.get(panel, "FactoryIndex")));
    EXPECT_EQ(kind->getName(), config.get(panel, "FactoryName")) << panel;
  }
}

// A dialog of two frames.
struct Dialog : IModalForm {
  explicit Dialog(irr::gui::IGUIEnvironment* gui) : window(gui->addWindow({0, 0, 100, 100})) {}
  irr::gui::IGUIElement* getWindow() override { return window; }
  bool isVisible() const override { return window->isVisible(); }
  void processEvent(const irr::SEvent&) override {}
  // Stays visible after the first update and hides at the second, which ends the loop.
  void update() override { window->setVisible(++frames < 2); }

  irr::gui::IGUIElement* window;
  int frames = 0;
};

TEST_F(ContextTest, MessagesLiveOnOverADialog) {
  PanelMessages& messages = context.getPanelManager().getMessages();
  messages.setMessage(this, "low fuel", IMessages::MC_RED, -1);
  Dialog dialog(device->getGUIEnvironment());
  EXPECT_EQ(ModalLoop(&context).run(dialog), ModalLoop::CLOSED);

  // Where the message stands isn't known here, so 96 taps run down the middle of the screen.
  for (int y = 0; y < 480; y += 5) tap(device.get(), 400, y);
  // The window was hidden by the first run. As its frames go on counting, it closes at the first
  // update this time.
  dialog.window->setVisible(true);
  EXPECT_EQ(ModalLoop(&context).run(dialog), ModalLoop::CLOSED);
  EXPECT_EQ(messages.getText(), L"");
}

TEST_F(ContextTest, PathsCountFromTheHome) {
  EXPECT_EQ(context.getPath("media/sdff/"), home / "media/sdff/");
  EXPECT_EQ(context.getPath(""), home / "");
  EXPECT_EQ(context.getPath("/tmp/x"), "/tmp/x");
  EXPECT_EQ(context.getPath("Logs/log.txt"), home / ".Velmora/Logs/log.txt");
  // Only the whole folder name Logs leads to the hidden folder, not a name that merely begins like
  // it.
  EXPECT_EQ(context.getPath("Logsx/a"), home / "Logsx/a");
}

// Replaces the system's opener of web addresses by a script that writes its argument to a file and goes on
// running.
TEST_F(ContextTest, AWebAddressReachesTheOpenerUnchangedAndAtOnce) {
  const std::string opener = home / "xdg-open", seen = home / "seen";
  // The text is written under another name and then moved, so the file can't be seen half written.
  // The number of arguments comes first: 1 proves that the address wasn't split. The sleep exposes
  // a caller that waits for the script to end.
  writeFile(opener, "#!/bin/sh\nprintf '%s' \"$#:$1\" > '" + seen + ".new'\nmv '" + seen + ".new' '" + seen +
                        "'\nsleep 1\n");
  std::filesystem::permissions(opener, std::filesystem::perms::owner_all);
  // Copied into a string, because setenv() may invalidate what getenv() returned.
  const std::string path = std::getenv("PATH");
  setenv("PATH", (home.path().string() + ":" + path).c_str(), 1);

  const auto opened = [&](const std::function<void()>& open) {
    std::filesystem::remove(seen);
    const double begin = getSecs();
    open();
    EXPECT_LT(getSecs() - begin, 0.5);
    while (!std::filesystem::exists(seen) && getSecs() - begin < 10) delay(5);
    return readFile(seen);
  };
  // Quotes, a space, a semicolon and a command substitution would all be changed by a shell on the
  // way.
  const std::string address = "https://example.org/?a=1&b=\"x\";$(touch y) z'";
  EXPECT_EQ(opened([&] { context.gotoURL(address); }), "1:" + address);
  // The position is given with the longitude first, while the address needs the latitude first.
  const std::string map = opened([&] { context.openWebMap({-122.123456, 47.5}); });
  EXPECT_NE(map.find("/maps/place/47.5,-122.123456/@47.5,-122.123456,14z"), std::string::npos) << map;
  // The environment belongs to the whole process, so later tests would otherwise find the script.
  setenv("PATH", path.c_str(), 1);
}

TEST_F(ContextTest, AMissingFileHoldsTheStartUntilTheWindowIsClosed) {
  // The folder exists, so this returns at once.
  context.assertExists(home.path().string());
  device->closeDevice();
  // The program ends in a child process, which leaves the test itself running. The device was
  // closed before, as the missing file would otherwise keep the call waiting.
  EXPECT_EXIT(context.assertExists(home / "chart"), testing::ExitedWithCode(EXIT_FAILURE), "");
}

}  // namespace
