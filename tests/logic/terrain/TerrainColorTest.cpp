/*
 * Runs calcTerrainColor over a table of situations and compares the packed ARGB result; a failure
 * prints the index of its row.
 */
#include <gtest/gtest.h>

#include "terrain/TerrainColor.h"

TEST(TerrainColor, FollowsHeightAndClearance) {
  struct Case {
    float altitude, height, lowest, highest;
    bool warning, transparent, shaders;
    irr::u32 colour;
  };
  // The later rows turn on altitude minus height: with the warning, 183 m is still yellow and 184
  // m is fully transparent. Without it, rock stays rock at 10 m. Without shaders, an altitude 10 m
  // below the ground gives a red, but 200 m below gives plain rock.
  const Case cases[] = {
      {3000, 0, 0, 1000, true, false, true, 0xFF005091},     // water
      {3000, 400, 0, 1000, true, false, true, 0xFF3A2700},   // brown at 0.52
      {3000, 1000, 0, 1000, true, false, true, 0xFFC8C8C8},  // rock
      {3000, 315, 0, 450, true, false, true, 0xFF543900},    // hills are brown later
      {3000, 100, 0, 100, true, false, true, 0xFF6F4B00},    // a plain gets no further
      {3000, 50, 50, 50, true, false, true, 0xFF474E14},     // no range at all
      {1010, 1000, 0, 1000, true, false, true, 0xFFF13232},  // red
      {1183, 1000, 0, 1000, true, true, true, 0xC0F1F132},   // yellow
      {1184, 1000, 0, 1000, true, true, true, 0x00C8C8C8},
      {500, 0, 0, 1000, true, true, true, 0x80005091},
      {1010, 1000, 0, 1000, false, false, true, 0xFFC8C8C8},
      {990, 1000, 0, 1000, false, false, false, 0xFFAF3232},
      {800, 1000, 0, 1000, false, false, false, 0xFFC8C8C8},
  };
  for (const Case& it : cases)
    EXPECT_EQ(calcTerrainColor(it.altitude, it.height, it.lowest, it.highest, it.warning, it.transparent,
                               it.shaders)
                  .color,
              it.colour)
        << &it - cases;
}
