#include <gtest/gtest.h>

#include "chart/elements/AirportElement.h"
#include "procedures/kinds/AppRunway.h"

TEST(LandingRunway, HasTheElevationOfItsOwnEnd) {
  AirportElement airport;
  airport.Ele = 350;
  Runway& sloping = airport.runways.emplace_back();
  sloping.Ele0 = 300;
  EXPECT_DOUBLE_EQ(LandingRunway::of(airport, 0, true)->elevation, 91.44);
  EXPECT_DOUBLE_EQ(LandingRunway::of(airport, 0, false)->elevation, 106.68) << "the airport's";
}
