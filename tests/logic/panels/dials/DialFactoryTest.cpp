#include "panels/dials/AttitudeIndicatorFactory.h"
#include "support/PanelFixture.h"

namespace {

TEST(DialFactory, ANewSectionGetsItsSensorSlotsAndADialKnowsItsKind) {
  TestPanelContext context(createNullDevice());
  AttitudeIndicatorFactory factory(&context);
  IniFile config;
  EXPECT_TRUE(factory.setup(&config, "P3"));
  EXPECT_EQ(config.get("P3", "SensorCount"), "1");
  EXPECT_EQ(config.get("P3", "Sensor0"), "-1");
  EXPECT_EQ(factory.Create()->getFactory(), &factory);
}

}  // namespace
