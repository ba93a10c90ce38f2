/*
 * Sets up an attitude indicator in an empty config, whose section must then hold one sensor slot
 * with -1.
 */
#include "panels/dials/AttitudeIndicatorFactory.h"
#include "support/PanelFixture.h"

namespace {

TEST(DialFactory, ANewSectionGetsItsSensorSlots) {
  TestPanelContext context(createNullDevice());
  AttitudeIndicatorFactory factory(&context);
  IniFile config;
  EXPECT_TRUE(factory.setup(&config, "P3"));
  EXPECT_EQ(config.get("P3", "SensorCount"), "1");
  EXPECT_EQ(config.get("P3", "Sensor0"), "-1");
}

}  // namespace
