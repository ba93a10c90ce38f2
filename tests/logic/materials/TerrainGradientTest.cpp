/*
 * Checks that the height limits are widened in place to at least 1000 m, while a range of 2000
 * stays.
 */
#include <gtest/gtest.h>

#include "materials/GroundCallback.h"

TEST(TerrainGradient, SpansAtLeastAThousandMetres) {
  struct Case {
    float lowest, average, highest, expectedLowest, expectedHighest;
  };
  for (Case c :
       {Case{500, 500.02f, 500.05f, 500, 1500}, Case{100, 300, 600, 0, 1000}, Case{0, 700, 2000, 0, 2000}}) {
    widenHeightLimits(c.lowest, c.average, c.highest);
    EXPECT_NEAR(c.lowest, c.expectedLowest, 0.01);
    EXPECT_NEAR(c.highest, c.expectedHighest, 0.01);
  }
}
