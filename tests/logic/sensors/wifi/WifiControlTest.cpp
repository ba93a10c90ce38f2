/*
 * Runs the Wi-Fi dialogs without a person: while setup waits for a result, App's frame callback
 * plays a list of taps, one in each frame.
 */
#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "sensors/wifi/WifiControl.h"
#include "support/Finger.h"
#include "support/TempFolder.h"
#include "support/TestApp.h"

namespace {

struct App : TestApp {
  // Whatever path is asked for leads into the temporary folder, so no real settings are touched.
  std::string getPath(const std::string&) override { return home / "hotspot.ini"; }
  irr::gui::IGUIElement* find(const std::wstring& text) {
    return findByText(gui.getEnvironment().getRootGUIElement(), text);
  }
  // Taps these texts, one in each frame.
  void tapInTurn(std::vector<std::wstring> texts) {
    onFrame = [=, this, step = 0]() mutable {
      // at throws when the dialogs outlast the list, so the test doesn't wait for a tap that never
      // comes.
      const std::wstring& text = texts.at(step++);
      if (text == L"short")
        find(text)->setText(L"12345678");
      else
        tap(device.get(), find(text));
    };
  }
  TempFolder home;
};

struct WifiWithHotspot : WifiControl {
  using WifiControl::WifiControl;
  bool isHotspotSupported() const override { return true; }
};

TEST(WifiControl, HereThePilotCanOnlyJoinANetwork) {
  App app;
  app.tapInTurn({L"Create a hotspot", L"Connect to an existing hotspot"});
  EXPECT_EQ(WifiControl(app).setup(), WifiControl::JOINS_NETWORK);
  EXPECT_TRUE(app.find(L"Ok"));
}

TEST(WifiControl, AHotspotNeedsEightCharactersWhichOnlyTheOwnerReads) {
  App app;
  const std::string path = app.getPath("");
  writeFile(path, "SSID = cockpit\nKey = short");
  // The first Create is refused, as the key has only 5 characters. Ok closes the message, the
  // key's field is found by its text and filled with eight digits, and the second Create works.
  app.tapInTurn({L"Create a hotspot", L"Create", L"Ok", L"short", L"Create"});
  EXPECT_EQ(WifiWithHotspot(app).setup(), WifiControl::HOTSPOT_REQUESTED);
  EXPECT_EQ(IniFile(path).get("", "Key"), "12345678");
  using std::filesystem::perms;
  EXPECT_EQ(std::filesystem::status(path).permissions(), perms::owner_read | perms::owner_write);
}

}  // namespace
