#include <gtest/gtest.h>

#include "chart/elements/AirportElement.h"
#include "procedures/kinds/ApproachRunway.h"

TEST(LandingRunway, HasTheElevationOfItsOwnEnd) {
  AirportElement airport;
  airport.elevationFeet = 350;
  Runway& sloping = airport.runways.emplace_back();
  sloping.elevationFeet0 = 300;
  EXPECT_DOUBLE_EQ(LandingRunway::of(airport, 0, true)->elevationMetres, 91.44);
  EXPECT_DOUBLE_EQ(LandingRunway::of(airport, 0, false)->elevationMetres, 106.68) << "the airport's";
}
