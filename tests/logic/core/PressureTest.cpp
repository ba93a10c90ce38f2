/*
 * Checks conversions between altitude in metres and pressure in hectopascals against published
 * values of the standard atmosphere.
 */
#include <gtest/gtest.h>

#include "core/math/Pressure.h"

namespace {

TEST(Pressure, FollowsTheStandardAtmosphere) {
  const std::pair<double, double> published[] = {{0, 1013.25}, {1000, 898.76}, {3000, 701.12}, {5000, 540.2}};
  for (const auto& [altitude, pressure] : published) {
    EXPECT_NEAR(calcPressureFromAltitude(altitude, 1013.25), pressure, 0.1);
    EXPECT_NEAR(calcAltitudeFromPressure(pressure, 1013.25), altitude, 1);
    EXPECT_NEAR(calcSeaLevelPressure(altitude, pressure), 1013.25, 0.1);
  }
}

// With 10 hPa less than standard at sea level, an altimeter that shows 0 is about 83 m below the
// sea.
TEST(Pressure, ALowIsFlownLowerThanTheAltimeterShows) {
  EXPECT_NEAR(convertPressureAltitudeToMSL(1500, 1013.25), 1500, 1e-6);
  // 8.3 m for each hectopascal near the ground
  EXPECT_NEAR(convertPressureAltitudeToMSL(0, 1003.25), -83, 1);
}

}  // namespace
