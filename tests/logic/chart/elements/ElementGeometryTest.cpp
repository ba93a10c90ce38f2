/*
 * Checks the geometry derived from airways, runways and airports, above all what is guessed when
 * data are missing. The runway tests start from eastward, a runway with direction, length and
 * surface but no thresholds, and add stored values step by step to see which one wins. Results are
 * compared by liesAt in metres from the point {0, 0}, where the default airport lies. The last
 * test sums up runways in a sketch and scales it to an area.
 */
#include <gtest/gtest.h>

#include "chart/elements/AirportElement.h"
#include "chart/elements/AirwayElement.h"
#include "chart/elements/airport/RunwayEnds.h"
#include "core/math/Angles.h"

namespace {

// The length of one degree on a sphere with a radius of about 6371 km. It is used for longitudes
// as well, which holds only near the equator.
constexpr double metresPerDegree = 111194.94;

Runway eastward(int feet, Runway::Surface surface = Runway::SOLID) {
  Runway runway;
  runway.direction = 90, runway.lengthFeet = feet, runway.Type = surface;
  return runway;
}

// Allows 0.1 m, and on failure tells where the position really is.
testing::AssertionResult liesAt(const ChartPosition& position, double east, double north) {
  const double x = Angle180(position.longitude) * metresPerDegree, y = position.latitude * metresPerDegree;
  if (std::hypot(x - east, y - north) < 0.1) return testing::AssertionSuccess();
  return testing::AssertionFailure() << x << " m east, " << y << " m north";
}

}  // namespace

TEST(AirwayElement, ItsMiddleLiesOnTheShortWay) {
  // From 179 to -177 the short way is 4 degrees across the date line, so the middle is -179, not
  // the plain mean of 1.
  for (const auto& [from, to, middle] :
       {std::array{8., 10., 9.}, {179., -177., -179.}, {359., 3., 1.}, {1., 357., -1.}}) {
    AirwayElement airway;
    airway.start = {from, 49}, airway.end = {to, 51};
    EXPECT_NEAR(Angle180(airway.getPosition().longitude), middle, 1e-9);
    EXPECT_EQ(airway.getPosition().latitude, 50);
  }
}

TEST(RunwayEnds, WhatIsNotStoredIsGuessedFromWhatIs) {
  AirportElement airport;
  // 3000 feet are 914.4 m, half of it on each side of the airport. The 3 m for 20 feet are raised
  // to 5, and a length below 0 gives 300.
  for (const auto& [feet, half] : {std::pair{3000, 457.2}, {20, 5.}, {-5, 300.}}) {
    EXPECT_TRUE(liesAt(selectThresholdPosition(airport, eastward(feet), true), -half, 0));
    EXPECT_TRUE(liesAt(selectThresholdPosition(airport, eastward(feet), false), half, 0));
  }
  Runway runway = eastward(3000);
  // With one threshold stored, the other is measured from it and no longer from the airport: 914.4
  // m to the west, at the same 1000 m north.
  runway.threshold1 = {0, 1000 / metresPerDegree};
  EXPECT_TRUE(liesAt(selectThresholdPosition(airport, runway, true), -914.4, 1000));
  EXPECT_EQ(selectRunwayDirection(runway, false), 270);
  // Now both thresholds are stored, one due north of the other. Their line outweighs the stored
  // direction of 90, so the far end looks to 180.
  runway.threshold0 = ChartPosition();
  EXPECT_NEAR(selectRunwayDirection(runway, false), 180, 1e-3);

  // The elevation of one end is not lent to the other. Without its own value, an end takes the
  // airport's, if there is one.
  runway.elevationFeet1 = 20;
  EXPECT_EQ(selectThresholdElevation(airport, runway, true), std::nullopt);
  airport.elevationFeet = 10;
  EXPECT_EQ(selectThresholdElevation(airport, runway, true), 10);
  EXPECT_EQ(selectThresholdElevation(airport, runway, false), 20);
}

TEST(RunwayEnds, GuessedParallelRunwaysMoveApart) {
  // On a runway to the east, right is south, so R gives a negative shift. In feet the shifts are
  // 300, 200, 120, 0 and 0; a width of 0 or a C keeps the runway in place.
  const struct {
    const char* name;
    int width;
    double north;
  } cases[] = {
      {"09R", 150, -91.44}, {"09L", 50, 60.96}, {"09R", -1, -36.576}, {"09R", 0, 0}, {"09C", 150, 0}};
  for (const auto& each : cases) {
    Runway runway = eastward(3000);
    runway.Name0 = each.name, runway.Width = each.width;
    EXPECT_TRUE(liesAt(selectAndCorrectThresholdPositions(AirportElement(), runway).end1, 457.2, each.north))
        << each.name;
    // A stored threshold ends the guessing: no shift to the side, and the far end lies a full
    // length away.
    runway.threshold0 = ChartPosition();
    EXPECT_TRUE(liesAt(selectAndCorrectThresholdPositions(AirportElement(), runway).end1, 914.4, 0));
  }
}

TEST(RunwayEnds, DirectionsHaveDesignators) {
  // Directions are rounded to tens, with 5 going up, and 0 is written as 36. -90 counts as 270.
  for (const auto& [degrees, label] :
       {std::pair{4.9f, "36"}, {5.f, "01"}, {95.f, "10"}, {354.9f, "35"}, {355.f, "36"}, {-90.f, "27"}})
    EXPECT_EQ(getRunwayNumber(degrees), label);
  EXPECT_EQ(getRawRunwayNumber(0), "00");
}

TEST(RunwayEnds, ThresholdsThatDoNotFitTheLengthLowerTheAccuracy) {
  // 10000 feet are 3048 m. Thresholds 3900 m apart, 1.28 times as much, still pass; 4100 m, 1.35
  // times, do not.
  for (const auto& [feet, metres, grade] : {std::array{10000, 3900, 3}, {10000, 4100, 1}, {2000, 1000, 1}}) {
    Runway runway = eastward(feet);
    runway.Accuracy = GOOD_ACCURACY, runway.threshold0 = ChartPosition(),
    runway.threshold1 = {metres / metresPerDegree, 0};
    lowerAccuracyOnMismatch(runway);
    EXPECT_EQ(runway.Accuracy, grade);
  }
}

TEST(AirportSketch, HoldsTheRunwaysWorthDrawingAndFitsThemIntoAnArea) {
  const auto sketchOf = [airport = std::make_shared<AirportElement>()](std::vector<Runway> runways) {
    airport->runways = std::move(runways);
    return AirportSketch(*airport);
  };
  const Runway water = eastward(2000, Runway::WATER);
  // Water runways are left out as soon as there is a proper solid one, but count if there is
  // nothing else.
  EXPECT_EQ(sketchOf({water, water, eastward(3000)}).getRunwaySketchCount(), 1);
  EXPECT_EQ(sketchOf({water, water, water}).getRunwaySketchCount(), 3);
  EXPECT_EQ(sketchOf({water, eastward(150)}).getRunwaySketchCount(), 1);

  // All sketches share the one airport, so this one must be used up before the next call of
  // sketchOf replaces the runways.
  const AirportSketch sketch = sketchOf({eastward(3000), eastward(1000)});
  EXPECT_NEAR(sketch.getRadiusMetres(), 457.2, 0.01);
  EXPECT_TRUE(liesAt(sketch.getEastPoint(), 457.2, 0));
  // Half of the smaller side is 300; less a margin of 20, the radius of 457.2 m has to fit into
  // 280. Smaller airports are not enlarged: the factor stays at 1.
  EXPECT_NEAR(sketch.calculatePositionFactor({0, 0, 800, 600}), 280 / 457.2, 1e-4);
  EXPECT_EQ(sketchOf({eastward(330)}).calculatePositionFactor({0, 0, 800, 600}), 1);
  EXPECT_EQ(sketchOf({}).calculatePositionFactor({0, 0, 800, 600}), 1);
}
