/*
 * Splits outlines into triangles and checks their number, direction and total area, then the
 * outlines that can't be split completely. Process appends three points for each triangle to a
 * result whose room is set beforehand, and its return value tells whether it got to the end.
 */
#include <vector>

#include "gui/draw/Triangulate.h"

using irr::core::vector2df;

TEST(Triangulate, CoversTheWholePolygonOnce) {
  struct {
    const char* what;
    std::vector<vector2df> outline;
    // Two fewer than the outline has different points: 12 give 10, and 6 of which two are repeated
    // give 2.
    irr::u32 triangles;
    // The ring's is 81 for the square, less 9 for the hole and 3 for the gap that leads to it: 69.
    float area;
  } const cases[] = {
      {"triangle", {{0, 0}, {10, 0}, {0, 10}}, 1, 50},
      {"open ring",
       {{0, 0}, {9, 0}, {9, 9}, {0, 9}, {0, 5}, {3, 5}, {3, 6}, {6, 6}, {6, 3}, {3, 3}, {3, 4}, {0, 4}},
       10,
       69},
      {"points on the sides", {{0, 0}, {5, 0}, {10, 0}, {10, 10}, {5, 10}, {0, 10}}, 4, 100},
      {"repeated points", {{0, 0}, {10, 0}, {10, 0}, {10, 10}, {0, 10}, {0, 0}}, 2, 100},
      {"far off the screen",
       {{4e6f, 4e6f}, {4e6f + 10, 4e6f}, {4e6f + 10, 4e6f + 10}, {4e6f, 4e6f + 10}},
       2,
       100},
  };
  for (const auto& [what, outline, triangles, area] : cases)
    for (const bool backwards : {false, true}) {
      SCOPED_TRACE(testing::Message() << what << (backwards ? ", backwards" : ""));
      Triangulate::Points contour, result(3 * outline.size());
      // Inserting at the front reverses the outline.
      for (const vector2df& point : outline) contour.insert(point, backwards ? 0 : contour.size());
      EXPECT_TRUE(Triangulate::Process(contour, result));
      ASSERT_EQ(result.size(), 3 * triangles);
      float covered = 0;
      for (irr::u32 i = 0; i < result.size(); i += 3) {
        // The corners are subtracted first. Near 4e6 the products of the coordinates themselves
        // would be about 1.6e13, where neighbouring floats are 2^20 apart, and an area of 100
        // would be lost.
        const vector2df a = result[i + 1] - result[i], b = result[i + 2] - result[i];
        const float part = (a.X * b.Y - a.Y * b.X) / 2;
        // Positive for both directions of the outline, so the triangles' own direction doesn't
        // depend on it.
        EXPECT_GT(part, 0);
        covered += part;
      }
      EXPECT_FLOAT_EQ(covered, area);
    }
}

TEST(Triangulate, SaysWhenItCannotFinish) {
  struct {
    const char* what;
    std::vector<vector2df> outline;
    irr::u32 room, found;
  } const cases[] = {
      {"two points", {{0, 0}, {10, 0}}, 9, 0},
      {"a line", {{0, 0}, {5, 0}, {10, 0}}, 9, 0},
      {"crossing sides", {{0, 0}, {10, 10}, {10, 0}, {0, 10}}, 9, 3},
      {"no room for the second triangle", {{0, 0}, {10, 0}, {10, 10}, {0, 10}}, 5, 3},
  };
  for (const auto& [what, outline, room, found] : cases) {
    SCOPED_TRACE(what);
    Triangulate::Points contour, result(room);
    for (const vector2df& point : outline) contour.push_back(point);
    EXPECT_FALSE(Triangulate::Process(contour, result));
    // Triangles found before the failure remain, but no part of one: a room of 5 points ends with
    // 3.
    EXPECT_EQ(result.size(), found);
  }
}
