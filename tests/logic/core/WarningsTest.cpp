/*
 * Checks two warning rules at their limits: the colour of traffic and obstacles by their distance
 * in height, and whether the own aircraft is taxiing.
 */
#include <gtest/gtest.h>

#include "core/warnings/Taxiing.h"
#include "core/warnings/TrafficAndObstacleColour.h"

TEST(Warnings, TrafficAndObstaclesAreRedWhereTheyAreNear) {
  using Colour = TrafficAndObstacleColour;
  // Up to yellow at 137.5 m the green part rises, to 0x62 at 100 m and 0x80 at 107 m; beyond it
  // the red part falls until 229 m is green. The sign matters for obstacles but not for traffic.
  for (const auto& [metres, colour] : {std::pair{50., 0xFFFF0000},
                                       {76., 0xFFFF0000},
                                       {100., 0xFFFF6200},
                                       {107., 0xFFFF8000},
                                       {137.5, 0xFFFFFF00},
                                       {150., 0xFFDCFF00},
                                       {229., 0xFF00FF00}}) {
    EXPECT_EQ(Colour::ofObstacle(metres).color, colour) << metres;
    EXPECT_EQ(Colour::ofTraffic(metres).color, colour) << metres;
    EXPECT_EQ(Colour::ofTraffic(-metres).color, colour) << metres;
  }
  EXPECT_EQ(Colour::ofObstacle(-500).color, 0xFFFF0000) << "it reaches higher than the aircraft flies";
}

TEST(Warnings, AnAircraftTaxiesUnlessItsSpeedOrItsHeightTellsThatItFlies) {
  constexpr auto unknown = std::nullopt;
  // 15 knots still pass, while 30 in the second value and 100 in the third already fail. An
  // unknown speed rules taxiing out; the other two may be unknown.
  for (const auto& [own, expected] : {std::pair<OwnMovement, bool>{{15, unknown, unknown}, true},
                                      {{15.1, unknown, unknown}, false},
                                      {{unknown, 0, 0}, false},
                                      {{14, 29.9, 99.9}, true},
                                      {{14, 30, 0}, false},
                                      {{0, unknown, 100}, false}})
    EXPECT_EQ(isTaxiing(own), expected) << own.groundSpeedKnots.value_or(-1);
}
