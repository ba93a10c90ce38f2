/*
 * Checks how the dials round their readings and how a scale squeezes large values.
 */
#include <gtest/gtest.h>

#include "panels/dials/Readings.h"
#include "sensors/data/Acceleration_Data.h"

namespace {

TEST(Readings, HaveOneDecimal) {
  EXPECT_EQ(writeOneDecimal(1.06), L"1.1");
  EXPECT_EQ(writeOneDecimal(-0.06), L"-0.1");
  // Rounding to zero must also drop the minus sign.
  EXPECT_EQ(writeOneDecimal(-0.04), L"0.0");
  EXPECT_EQ(describeTurnRate(-3), L"-3.0 \u00B0/s");
}

TEST(Readings, TheLateralShareDoesNotDependOnTheLoad) {
  // 3 over a total of 5; without any load the share is 0.
  EXPECT_DOUBLE_EQ(getLateralShare({3, 4, 0}), 0.6);
  EXPECT_DOUBLE_EQ(getLateralShare({-6, 0, -8}), -0.6);
  EXPECT_DOUBLE_EQ(getLateralShare({0, 0, 0}), 0);
}

TEST(OpenScale, IsEvenAndThenComesCloserToItsLimit) {
  const OpenScale scale{.unit = 27, .knee = 5, .limit = 180};
  EXPECT_DOUBLE_EQ(scale.getPlace(-1), -27);
  EXPECT_DOUBLE_EQ(scale.getPlace(5), 135);
  // 135 is reached at the knee, and the remaining 45 are only approached: 180 - 45 * exp(-3) =
  // 177.76.
  EXPECT_NEAR(scale.getPlace(-10), -177.76, 0.01);
  EXPECT_DOUBLE_EQ(scale.getPlace(1000), 180);
}

}  // namespace
