/*
 * Tests the speed indicator's needle, its caption and the coloured limits on its face. Speeds come
 * from the test sensor, and directions are read from the picture on circles of chosen radius and
 * colour. The scale starts with 50 knots at 20 degrees, so a speed stands at 20 + 2 * (knots -
 * 50). Directions beyond 180 are read as negative ones, which is why some expected values have 360
 * taken off.
 */
#include "aircraft/AircraftManager.h"
#include "panels/dials/speed/SpeedIndicatorFactory.h"
#include "sensors/data/AirSpeed_Data.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "support/PanelFixture.h"

namespace {

using irr::video::IImage;

constexpr int white = 0xFFFFFF, red = 0xFF0000;

// A dial that ends at 210 knots and begins at 50, with 2 degrees for a knot.
class SpeedIndicatorPictures : public PanelFixture {
 protected:
  engine::Ref<IImage> show() { return PanelFixture::show(dial, place); }
  double direction(double radius, int colour) { return directionOf(*show(), centre, radius, colour); }
  // The needle's direction, read on a circle between the hub and the labels.
  double needleDirection() { return direction(45, white); }
  // The red of the caption is pure, unlike that of the limit on the face, so the search through
  // the whole dial doesn't mistake one for the other.
  bool isCaptionShown() { return !std::isnan(middleOf(*show(), place, red).X); }

  const irr::core::recti place{100, 50, 433, 383};
  const irr::core::vector2df centre{266.5f, 216.5f};
  SpeedIndicator dial{&context, {}, {}};
};

TEST_F(SpeedIndicatorPictures, TheNeedleShowsTheAirspeedAndElseTheGroundSpeed) {
  EXPECT_TRUE(std::isnan(needleDirection())) << "without data";
  auto& ground = sensor.put(GroundSpeed_Data(110, 0));
  // 20 + 2 * (110 - 50) = 140 degrees.
  EXPECT_NEAR(needleDirection(), 140, 1);
  EXPECT_TRUE(isCaptionShown());
  ground.groundSpeedKnots = 75;
  EXPECT_NEAR(needleDirection(), 70, 1);

  auto& air = sensor.put(AirSpeed_Data(150, 0));
  // The airspeed wins although the ground speed is still there, and the red caption for the latter
  // goes.
  EXPECT_NEAR(needleDirection(), 220 - 360, 1);
  EXPECT_FALSE(isCaptionShown());
  air.airSpeedKnots = 0;
  EXPECT_NEAR(needleDirection(), 0, 1) << "standing in no wind";
  air.airSpeedKnots = 500;
  // The scale ends at 20 + 2 * 160 = 340 degrees. The needle stops 10 degrees further on, at 350,
  // so that too high a speed can't be taken for 210 knots.
  EXPECT_NEAR(needleDirection(), -10, 1) << "beyond the end of the scale";
}

TEST_F(SpeedIndicatorPictures, MissingSettingsAreTheStandardOnes) {
  // The configuration has no section P0, so the factory has to fill in each setting itself. The
  // result is compared with a dial built from default settings.
  SpeedIndicatorFactory factory(&context);
  IniFile config;
  factory.loadSetupFromIni(&config, "P0");
  sensor.put(AirSpeed_Data(100, 0));
  const auto image = PanelFixture::show(*factory.Create(), place);
  EXPECT_EQ(directionOf(*image, centre, 45, white), needleDirection());
  EXPECT_EQ(directionOf(*image, centre, 80, white), direction(80, white)) << "other labels";
}

TEST_F(SpeedIndicatorPictures, TheFaceCarriesTheAircraftsLimits) {
  constexpr double rim = 137, ticks = 120;
  // An arc's pixels average out at its middle. 58 knots stand at 36 degrees and 140 knots at 200,
  // so the green arc is found at 118.
  EXPECT_NEAR(direction(rim, 0x007D32), (36 + 200) / 2, 1) << "58 to 140 knots";
  EXPECT_NEAR(direction(rim, 0xFFE11F), (200 + 320) / 2 - 360, 1) << "140 to 200 knots";
  EXPECT_NEAR(direction(ticks, 0xC80028), 320 - 360, 1) << "200 knots";

  AircraftManager& aircraft = context.getAircraftManager();
  // The aircraft added last is the current one and has the same limits as the standard face. If
  // the factory took the first, its red line would stand at 220 degrees for 150 knots instead of
  // 320.
  for (const int vne : {150, 200}) {
    aircraft.addAircraft({});
    aircraft.getCurrentAircraft()->vno = 140;
    aircraft.getCurrentAircraft()->vne = vne;
  }
  SpeedIndicatorFactory factory(&context);
  EXPECT_EQ(countDifferences(*PanelFixture::show(*factory.Create(), place), *show()), 0)
      << "those of the aircraft that is flown";
}

}  // namespace
