/*
 * Compares outlines before and after two functions: optimizePolygon takes needless points out of
 * an array in place, and prepareForStroke fills a second array, in which sharp corners get
 * additional points. Both tests run through tables of named cases. The helpers turn the tables'
 * vectors into the engine's arrays and compare the points with a small tolerance.
 */
#include <vector>

#include "gui/draw/Outlines.h"

using irr::core::vector2df;
using Outline = std::vector<vector2df>;

namespace {

irr::core::array<vector2df> toArray(const Outline& outline) {
  irr::core::array<vector2df> points;
  for (const vector2df& point : outline) points.push_back(point);
  return points;
}

void expectPoints(const irr::core::array<vector2df>& actual, const Outline& expected) {
  // The loop indexes both lists, so it must not run with different sizes. The assertion leaves
  // just this function, and the caller goes on with its next case.
  ASSERT_EQ(actual.size(), expected.size());
  for (irr::u32 i = 0; i < actual.size(); ++i) {
    EXPECT_NEAR(actual[i].X, expected[i].X, 0.001f) << "point " << i;
    EXPECT_NEAR(actual[i].Y, expected[i].Y, 0.001f) << "point " << i;
  }
}

}  // namespace

TEST(Outlines, LoseThePointsThatNobodyWouldMiss) {
  // The spike goes 20 out and back but is 0.02 wide. Without its tip, the two points at its foot
  // lie on the side from (10, 0) to (10, 10), so all three go.
  struct {
    const char* what;
    bool closed;
    // Of two points about 0.22 apart one remains, but not always the first: (0, 0) gives way to
    // its successor, and (10.1, 10.2) to its predecessor.
    Outline before, after;
  } const cases[] = {
      {"a point between two corners",
       true,
       {{0, 0}, {5, 0}, {10, 0}, {10, 10}, {0, 10}},
       {{0, 0}, {10, 0}, {10, 10}, {0, 10}}},
      {"a spike",
       true,
       {{0, 0}, {10, 0}, {10, 5}, {30, 5.01f}, {10, 5.02f}, {10, 10}, {0, 10}},
       {{0, 0}, {10, 0}, {10, 10}, {0, 10}}},
      {"points close together",
       true,
       {{0, 0}, {0.1f, 0.2f}, {10, 0}, {10, 10}, {10.1f, 10.2f}, {0, 10}},
       {{0.1f, 0.2f}, {10, 0}, {10, 10}, {0, 10}}},
      {"a straight line's inner points", false, {{0, 0}, {3, 3}, {4, 4}, {7, 7}, {9, 9}}, {{0, 0}, {9, 9}}},
      {"nothing at a line's end",
       false,
       {{0, 0}, {20, 0}, {20, 20}, {20.01f, 20}},
       {{0, 0}, {20, 0}, {20.01f, 20}}},
      {"nothing of two points", true, {{0, 0}, {0, 0}}, {{0, 0}, {0, 0}}},
  };
  for (const auto& [what, closed, before, after] : cases) {
    SCOPED_TRACE(what);
    auto points = toArray(before);
    // An open line has to keep its exact ends. That's why (20, 20) goes and (20.01, 20) stays.
    optimizePolygon(points, 1, closed);
    expectPoints(points, after);
  }
}

TEST(Outlines, GetPointsBesideSharpCornersOnly) {
  const float sine = std::sqrt(0.75f);        // of 60 degrees
  // About 3.46, the distance of the new points from the corner along both legs: (46.54, 0) before
  // it and (48.27, 3) behind it. A leg of 2 is shorter than that and gets none.
  const float overlap = 2 * std::sqrt(3.0f);  // half the width / tan 30 degrees
  // For a line that turns straight back, half the width / tan 0 would have no bound. The points
  // then stand 12 from the corner, three times the width.
  struct {
    const char* what;
    bool closed;
    // Points that nearly coincide are reduced to one, as there's no direction between them. (0,
    // 0.03) goes in favour of its predecessor, but where a closed outline repeats its first point
    // at the end, the last one stays and the result begins at (50, 0).
    Outline in, out;
  } const cases[] = {
      {"right angles", true, {{0, 0}, {50, 0}, {50, 50}, {0, 50}}, {{0, 0}, {50, 0}, {50, 50}, {0, 50}}},
      {"60 degrees",
       false,
       {{0, 0}, {50, 0}, {25, 50 * sine}},
       {{0, 0}, {50 - overlap, 0}, {50, 0}, {50 - overlap / 2, overlap * sine}, {25, 50 * sine}}},
      {"60 degrees behind a short way",
       false,
       {{48, 0}, {50, 0}, {25, 50 * sine}},
       {{48, 0}, {50, 0}, {50 - overlap / 2, overlap * sine}, {25, 50 * sine}}},
      {"there and back", false, {{0, 0}, {50, 0}, {0, 0}}, {{0, 0}, {38, 0}, {50, 0}, {38, 0}, {0, 0}}},
      {"repeated points",
       false,
       {{0, 0}, {0, 0.03f}, {50, 0}, {50, 0}, {50, 50}},
       {{0, 0}, {50, 0}, {50, 50}}},
      {"a repeated sharp corner",
       false,
       {{0, 0}, {50, 0}, {50, 0}, {25, 50 * sine}},
       {{0, 0}, {50 - overlap, 0}, {50, 0}, {50 - overlap / 2, overlap * sine}, {25, 50 * sine}}},
      {"the first point again at the end",
       true,
       {{0, 0}, {50, 0}, {50, 50}, {0, 50}, {0, 0}},
       {{50, 0}, {50, 50}, {0, 50}, {0, 0}}},
      {"a single point", true, {{0, 0}}, {}},
  };
  for (const auto& [what, closed, in, out] : cases) {
    SCOPED_TRACE(what);
    irr::core::array<vector2df> points;
    prepareForStroke(toArray(in), points, 4, 0.5f, closed);
    expectPoints(points, out);
  }
}
