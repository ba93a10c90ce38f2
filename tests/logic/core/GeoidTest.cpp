#include <gtest/gtest.h>

#include <limits>

#include "core/math/Geoid.h"

namespace {

// Test values published with the model. They are exact, while we draw straight lines between nodes half a
// degree apart.
TEST(Geoid, FollowsThePublishedModel) {
  struct Case {
    double latitude, longitude, undulation;
  };
  const Case cases[] = {{38.6281550, 269.7791550, -31.628},
                        {-14.6212170, 305.0211140, -2.969},
                        {46.8743190, 102.4487290, -43.575},
                        {-23.6174460, 133.8747120, 15.871},
                        {38.6254730, 359.9995000, 50.066},
                        {-0.4667440, 0.0023000, 17.329},
                        {90, 123, 13.606},
                        {-90, -45, -29.534}};
  for (const Case& c : cases)
    EXPECT_NEAR(getInterpolatedUndulation(c.longitude, c.latitude), c.undulation, 0.5) << c.latitude;
}

TEST(Geoid, RunsRoundTheEarth) {
  for (const double latitude : {-89.9, 12.3, 50.}) {
    EXPECT_EQ(getInterpolatedUndulation(-0.25, latitude), getInterpolatedUndulation(359.75, latitude));
    EXPECT_NEAR(getInterpolatedUndulation(-1e-9, latitude), getInterpolatedUndulation(0, latitude), 1e-6);
  }
  EXPECT_NEAR(getInterpolatedUndulation(7, 49.999999999), getInterpolatedUndulation(7, 50.000000001), 1e-6);
  EXPECT_TRUE(std::isnan(getInterpolatedUndulation(7, std::numeric_limits<double>::quiet_NaN())));
}

TEST(Geoid, ConvertsHeights) {
  // The sea stands some 50 m above the ellipsoid in the south of Germany.
  EXPECT_NEAR(calcMSLFromWGS84Ellipsoid(500, 9, 48), 450, 5);
  EXPECT_DOUBLE_EQ(calcWGS84EllipsoidFromMSL(calcMSLFromWGS84Ellipsoid(500, 9, 48), 9, 48), 500);
}

}  // namespace
