/*
 * Checks how a speed becomes an angle on a dial, in the units and with the aircraft's limits that
 * the pilot has set. The range runs from 20 to 340 degrees.
 */
#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "core/units/UnitConverter.h"
#include "panels/dials/speed/SpeedScale.h"

namespace {

SpeedScale createScale(const std::string& unit, double fallOff = 1, const AircraftSpeeds& aircraft = {}) {
  IniFile config;
  config.set("", "SPEED", unit);
  units::UnitConverter converter(true);
  converter.readUnitsFromIni(config, "");
  return SpeedScale(aircraft, converter, fallOff);
}

TEST(SpeedScale, SpansTheAircraftsSpeedsInThePilotsUnit) {
  const struct {
    std::string unit;
    int lowest, highest;
    double angleOf100Knots;
  } cases[] = {
      {"knots", 50, 210, 20 + 320 * 50.0 / 160},
      {"km/h", 80, 380, 20 + 320 * 105.2 / 300},
      {"ft/min", 5000, 21000, 20 + 320 * 5126.859 / 16000},
  };
  for (const auto& [unit, lowest, highest, angle] : cases) {
    const SpeedScale scale = createScale(unit);
    EXPECT_EQ(scale.getLowest(), lowest) << unit;
    EXPECT_EQ(scale.getHighest(), highest) << unit;
    EXPECT_NEAR(scale.getAngle(scale.fromKnots(100)), angle, 0.001) << unit;
  }
}

TEST(SpeedScale, NeverComesRoundToTheLowSpeeds) {
  const SpeedScale scale = createScale("knots");
  EXPECT_DOUBLE_EQ(scale.getAngle(-5), 0);
  // Below the range the 20 degrees are shared evenly from 0 to 50 knots, so 25 gives 10. Above it
  // the hand stops at 350.
  EXPECT_DOUBLE_EQ(scale.getAngle(25), 10);
  EXPECT_DOUBLE_EQ(scale.getAngle(210), 340);
  EXPECT_DOUBLE_EQ(scale.getAngle(250), 350);
}

TEST(SpeedScale, AFallOffAboveOneNarrowsTheLowSpeeds) {
  // 130 is half of the range, and 0.5 squared gives 20 + 320 * 0.25 = 100.
  EXPECT_DOUBLE_EQ(createScale("knots", 2).getAngle(130), 100);
  EXPECT_DOUBLE_EQ(createScale("knots", 0.5).getAngle(90), 180);
}

TEST(SpeedScale, AMistypedSpeedMakesNoEndlessScale) {
  // Both speeds are held within limits, so the scale stays finite.
  const SpeedScale scale = createScale("km/h", 1, {.Vso = -2'000'000'000, .Vne = 2'000'000'000});
  EXPECT_EQ(scale.getLowest(), 10);
  EXPECT_EQ(scale.getHighest(), 1860);
}

TEST(SpeedScale, WithoutARangeAllStandsAtItsEnd) {
  // The lowest speed lies above the highest, so there is no range to divide by.
  const SpeedScale scale = createScale("knots", 1, {.Vso = 200, .Vne = 60});
  EXPECT_DOUBLE_EQ(scale.getAngle(0), 340);
  EXPECT_DOUBLE_EQ(scale.getAngle(100), 340);
}

}  // namespace
