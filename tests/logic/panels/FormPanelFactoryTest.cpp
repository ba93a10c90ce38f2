/*
 * Lets two panel factories run their setup forms on a null device and compares the config they
 * leave with the expected one. The form is answered from inside setup(): at the end of each frame
 * the Pilot taps the button whose caption is in answer, so answer must be set before setup() is
 * called.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "app/Context.h"
#include "core/ini/IniFile.h"
#include "panels/FormPanelFactory.h"
#include "panels/PanelManager.h"
#include "support/Devices.h"
#include "support/Finger.h"
#include "support/Program.h"

namespace {

// The program, whose pilot answers each dialog with that button.
struct Pilot : Context {
  using Context::Context;
  void endFrame() override {
    Context::endFrame();
    tap(getIrrlichtDevice(),
        findByText(getIrrlichtDevice()->getGUIEnvironment()->getRootGUIElement(), answer));
  }
  std::wstring answer;
};

TEST(FormPanelFactory, AnAcceptedFormGivesTheSectionItsKeys) {
  const ProgramHome home;
  const auto device = createNullDevice();
  Pilot pilot(device.get(), (home / "velmora").c_str());
  for (const auto& [name, section] :
       {std::pair("OneSegmentPanel",
                  "[P0]\nColor.B = 128\nColor.G = 0\nColor.R = 0\nSensorCount = 0\nType = HEADING\n"),
        {"WarningLamp", "[P0]\nSensorCount = 0\nType = DEFAULTSENSORS\n"}}) {
    SCOPED_TRACE(name);
    const auto& factories = pilot.getPanelManager().getPanelFactories();
    IPanelFactory* factory =
        std::ranges::find_if(factories, [&](const auto& f) { return f && f->getName() == name; })->get();
    IniFile config, expected;
    // The expected text is parsed and written again, so the literal's spacing doesn't matter.
    expected.setFromString(section);
    pilot.answer = L"Cancel";
    // Cancelling comes first, because the accepted form must start from a config that is still
    // empty.
    EXPECT_FALSE(factory->setup(&config, "P0"));
    EXPECT_EQ(config.toString(), IniFile().toString());
    pilot.answer = L"Ok";
    EXPECT_TRUE(factory->setup(&config, "P0"));
    EXPECT_EQ(config.toString(), expected.toString());
  }
}

}  // namespace
