/*
 * Checks points against a crown-shaped polygon, including some in its notches.
 */
#include <gtest/gtest.h>

#include "core/math/InsidePolygon.h"
#include "engine/Engine.h"

TEST(InsidePolygon, HoldsInARaggedOutlineAndLevelWithItsCorners) {
  using Point = irr::core::vector2di;
  // Corners at the heights 0, 10 and 30 lie level with several test points, where a scan along the
  // row could count a corner twice or miss it.
  const std::vector<Point> crown{{0, 0}, {40, 0}, {40, 30}, {30, 10}, {20, 30}, {10, 10}, {0, 30}};
  for (const Point& inside : {Point(20, 5), Point(20, 25), Point(2, 10), Point(20, 10), Point(38, 20)})
    EXPECT_TRUE(isInsidePolygon(inside, crown)) << inside.X << " " << inside.Y;
  for (const Point& outside : {Point(10, 20), Point(-5, 10), Point(-5, 0), Point(10, 30), Point(45, 10)})
    EXPECT_FALSE(isInsidePolygon(outside, crown)) << outside.X << " " << outside.Y;
  EXPECT_FALSE(isInsidePolygon(Point(0, 0), std::vector<Point>()));
}
