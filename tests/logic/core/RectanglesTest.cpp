/*
 * Checks how shapes are fitted into rectangles, points found in triangles and lines clipped to a
 * window. The clipping tests go through clip(), which changes the line in place. After the worked
 * cases, random lines test the rule that a clipped end lies within the limits and close to the old
 * line.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <random>

#include "core/math/Rectangles.h"

namespace {

using irr::core::recti;
using irr::core::vector2df;

TEST(Rectangles, FitsShapesIntoTheMiddle) {
  // An area of 100 by 40 leaves a side of 40 and (100 - 40) / 2 = 30 on the left, so the square
  // starts at 10 + 30 = 40.
  EXPECT_EQ(fitSquare(recti(10, 20, 110, 60)), recti(40, 20, 80, 60));
  EXPECT_EQ(fitSquare(recti(-20, -60, 20, 40)), recti(-20, -30, 20, 10));
  EXPECT_EQ(fitRatio(recti(0, 0, 100, 40), 1.5f), recti(20, 0, 80, 40));
  EXPECT_EQ(fitRatio(recti(0, 0, 100, 200), 2), recti(0, 75, 100, 125));
  EXPECT_EQ(fitRatio(recti(0, 0, 100, 200), NAN), recti(0, 0, 100, 200));
}

TEST(Rectangles, TellsPointsInATriangleWhateverItsTurn) {
  const vector2df a(0, 0), b(10, 0), c(0, 10);
  // A point on an edge, such as (5, 0), counts as outside.
  const std::pair<vector2df, bool> cases[] = {{{2, 2}, true},   {{9, 0.5f}, true}, {{6, 6}, false},
                                              {{-1, 5}, false}, {{5, -1}, false},  {{5, 0}, false}};
  for (const auto& [point, isInside] : cases) {
    EXPECT_EQ(isPointInTriangle(point, a, b, c), isInside) << point.X << " " << point.Y;
    EXPECT_EQ(isPointInTriangle(point, c, b, a), isInside) << point.X << " " << point.Y;
  }
}

struct Line {
  int x0, y0, x1, y1;
  bool operator==(const Line&) const = default;
};
constexpr int left = -10, right = 100, low = 5, high = 50;
bool clip(Line& line) { return clipLine(line.x0, line.y0, line.x1, line.y1, left, right, low, high); }

TEST(Rectangles, ClipsLines) {
  struct Case {
    Line line;
    bool isVisible;
    Line clipped;
  };
  // A line wholly outside stays as it was. The last line is 4000000000 long, more than a 32-bit
  // int can hold.
  const Case cases[] = {
      {{0, 10, 90, 40}, true, {0, 10, 90, 40}},
      {{0, 10, 0, 90}, true, {0, 10, 0, 50}},
      {{-100, 20, 1000, 20}, true, {-10, 20, 100, 20}},
      {{-50, 10, -20, 40}, false, {-50, 10, -20, 40}},
      {{-2000000000, 20, 2000000000, 20}, true, {-10, 20, 100, 20}},
  };
  for (Case c : cases) {
    EXPECT_EQ(clip(c.line), c.isVisible);
    EXPECT_EQ(c.line, c.clipped);
  }
  // This line crosses x = -10 at y = 60, above the limit of 50, though its two ends lie beyond
  // different sides.
  Line pastTheCorner = {-30, 40, 20, 90};
  EXPECT_FALSE(clip(pastTheCorner));
}

TEST(Rectangles, AClippedLineStaysOnTheOldOneWithinTheLimits) {
  std::mt19937 random(1);
  std::uniform_int_distribution<int> coordinate(-200, 300);
  for (int i = 0; i < 10000; ++i) {
    const Line whole = {coordinate(random), coordinate(random), coordinate(random), coordinate(random)};
    Line part = whole;
    if (!clip(part)) continue;
    const double dx = whole.x1 - whole.x0, dy = whole.y1 - whole.y0;
    for (const auto& [x, y] : {std::pair(part.x0, part.y0), std::pair(part.x1, part.y1)}) {
      ASSERT_EQ(ComputeOutCode(x, y, left, right, low, high), 0);
      const double distance = std::abs(dx * (y - whole.y0) - dy * (x - whole.x0)) / std::hypot(dx, dy);
      // Rounding to whole numbers may move an end off the line a little. A line that is a single
      // point has length 0 and gives no usable distance, so an unchanged line passes without it.
      ASSERT_TRUE(whole == part || distance < 2) << distance;
    }
  }
}

}  // namespace
