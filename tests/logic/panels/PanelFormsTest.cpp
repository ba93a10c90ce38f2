/*
 * Opens the setup form of five kinds of panel, cancels it and then accepts it, and checks the
 * section that results. The program taps the button named in answer while setup() runs, so answer
 * is set before each call. A cancelled form must leave the config untouched, which also lets the
 * same config serve for the accepted one.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "core/ini/IniFile.h"
#include "panels/PanelManager.h"
#include "support/AnsweredProgram.h"
#include "support/Devices.h"

namespace {

TEST(PanelForms, AnAcceptedFormGivesTheSectionItsKeys) {
  const ProgramHome home;
  const auto device = createNullDevice();
  AnsweredProgram program(device.get(), home);
  const struct {
    std::string kind, settings;
  } cases[] = {
      {"TurnCoordinator", "DrawText?=1\nSensor0=-1\nSensor1=-1\nSensorCount=2\n"},
      {"OneSegmentPanel", "Color.B=128\nColor.G=0\nColor.R=0\nSensorCount=0\nType=HEADING\n"},
      {"WarningLamp", "SensorCount=0\nType=DEFAULTSENSORS\n"},
      {"Ground/AirSpeedIndicator", "SensorCount=0\ndeltaDesc=20\nspeedFallOff=1.0\n"},
      {"Slip/Skid Indicator",
       "Color.A=255\nColor.B=255\nColor.G=255\nColor.R=255\nSensorCount=0\ndrawText=1\n"
       "pfdColor.A=64\npfdColor.B=128\npfdColor.G=128\npfdColor.R=128\n"},
  };
  for (const auto& [kind, settings] : cases) {
    SCOPED_TRACE(kind);
    const auto& factories = program.getPanelManager().getPanelFactories();
    const auto factory = std::ranges::find_if(factories, [&](const auto& f) { return f->getName() == kind; });
    // Stops the test at a kind without a factory, since the iterator is dereferenced below.
    ASSERT_NE(factory, factories.end());
    IniFile config, expected;
    // The cases leave out the section's header, which is the same for each.
    expected.setFromString("[P0]\n" + settings);
    program.answer = L"Cancel";
    EXPECT_FALSE((*factory)->setup(&config, "P0"));
    EXPECT_EQ(config.toString(), IniFile().toString());
    program.answer = L"Ok";
    EXPECT_TRUE((*factory)->setup(&config, "P0"));
    EXPECT_EQ(config.toString(), expected.toString());
  }
}

}  // namespace
