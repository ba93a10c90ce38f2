#include <gtest/gtest.h>

#include "core/warnings/Taxiing.h"
#include "core/warnings/TrafficAndObstacleColour.h"

TEST(Warnings, TrafficAndObstaclesAreRedWhereTheyAreNear) {
  using Colour = TrafficAndObstacleColour;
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

TEST(Warnings, OnlyAKnownSpeedUpTo15KnotsIsTaxiing) {
  EXPECT_TRUE(isTaxiing(15));
  EXPECT_FALSE(isTaxiing(15.1));
  EXPECT_FALSE(isTaxiing(std::nullopt));
}
