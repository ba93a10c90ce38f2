#include <gtest/gtest.h>

#include <map>

#include "app/StandardConfig.h"
#include "core/text/Strings.h"
#include "support/Paths.h"

namespace {

class StandardConfig : public testing::Test {
 protected:
  const std::string& get(int panel, const std::string& key) {
    return config.get(std::string("P").append(convertToString(panel)), key);
  }
  double number(int panel, const std::string& key) { return convertStringTo<double>(get(panel, key)); }

  IniFile config = createStandardConfig(buildFolder() + "media/defaults/");
};

TEST_F(StandardConfig, HoldsAllPanelsOfAllPages) {
  EXPECT_EQ(config.get("", "major"), "3");
  EXPECT_EQ(config.get("", "minor"), "0");
  EXPECT_EQ(config.get("", "PanelCount"), "124");
  EXPECT_FALSE(config.isSectionAvailable("P124"));

  using Counts = std::map<std::pair<std::string, std::string>, int>;
  Counts kinds, pages;
  for (int panel = 0; panel < 124; ++panel) {
    ++kinds[{get(panel, "FactoryIndex"), get(panel, "FactoryName")}];
    ++pages[{get(panel, "Portrait"), get(panel, "Page")}];
  }
  EXPECT_EQ(kinds, (Counts{{{"0", "AttitudeIndicator"}, 2},
                           {{"1", "TurnCoordinator"}, 2},
                           {{"2", "2D-Map"}, 8},
                           {{"3", "3D-Map"}, 6},
                           {{"4", "Altimeter"}, 2},
                           {{"5", "Compass"}, 2},
                           {{"6", "OneSegmentPanel"}, 66},
                           {{"7", "WarningLamp"}, 10},
                           {{"8", "VerticalSpeedIndicator"}, 2},
                           {{"9", "Ground/AirSpeedIndicator"}, 2},
                           {{"11", "G-Meter"}, 2},
                           {{"12", "BatteryPanel"}, 10},
                           {{"13", "CheckListPanel"}, 2},
                           {{"15", "Details"}, 2},
                           {{"16", "SideViewPanel"}, 4},
                           {{"17", "GlideInfoPanel"}, 2}}));
  EXPECT_EQ(pages, (Counts{{{"0", "0"}, 4},
                           {{"0", "1"}, 13},
                           {{"0", "2"}, 3},
                           {{"0", "3"}, 2},
                           {{"0", "4"}, 19},
                           {{"0", "5"}, 17},
                           {{"0", "6"}, 1},
                           {{"0", "7"}, 1},
                           {{"1", "0"}, 4},
                           {{"1", "1"}, 15},
                           {{"1", "2"}, 3},
                           {{"1", "3"}, 2},
                           {{"1", "4"}, 19},
                           {{"1", "5"}, 19},
                           {{"1", "6"}, 1},
                           {{"1", "7"}, 1}}));
}

// A panel in the wrong order would always be hidden by another one, and a panel at the wrong place would
// leave a hole.
TEST_F(StandardConfig, APanelIsOnlyCoveredByThoseThatLieOnTopOfIt) {
  const auto covers = [&](int upper, int lower) {
    return get(upper, "Page") == get(lower, "Page") && get(upper, "Portrait") == get(lower, "Portrait") &&
           number(upper, "ViewPortSX") <= number(lower, "ViewPortSX") &&
           number(upper, "ViewPortSY") <= number(lower, "ViewPortSY") &&
           number(upper, "ViewPortTX") >= number(lower, "ViewPortTX") &&
           number(upper, "ViewPortTY") >= number(lower, "ViewPortTY");
  };
  for (int panel = 0; panel < 124; ++panel) {
    EXPECT_LT(number(panel, "ViewPortSX"), number(panel, "ViewPortTX")) << panel;
    EXPECT_LT(number(panel, "ViewPortSY"), number(panel, "ViewPortTY")) << panel;
    for (int above = panel + 1; above < 124; ++above)
      EXPECT_FALSE(covers(above, panel)) << panel << " " << above;
  }
}

TEST_F(StandardConfig, APanelHasItsKindsSettingsAndItsOwn) {
  EXPECT_EQ(get(0, "FactoryName"), "3D-Map");
  EXPECT_EQ(get(0, "pfdVertRatio"), "0.3");
  EXPECT_EQ(get(1, "planeSize"), "0.09");
  EXPECT_EQ(get(1, "noseLength"), "10");
  EXPECT_EQ(get(1, "SensorCount"), "2");
  EXPECT_EQ(get(1, "Sensor1"), "-1");
  EXPECT_EQ(get(4, "noseLength"), "20");
  EXPECT_EQ(get(5, "Type"), "HEADING");
  EXPECT_EQ(config.get("", "font"), "Ubuntu (Regular)");
}

}  // namespace
