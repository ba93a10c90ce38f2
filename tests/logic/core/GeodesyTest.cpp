/*
 * Checks distances, bearings, local frames in metres, bounding boxes and areas on a spherical
 * earth, where one degree of a great circle measures 111194.94 m. Positions hold longitude before
 * latitude, in degrees, and bearings run clockwise from north. Some functions give longitudes from
 * 0 to 360, so expected values are brought into that range first. Several cases cross the date
 * line or Greenwich, where plainly subtracting longitudes goes wrong.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"

namespace {

using Vector = irr::core::vector3d<double>;

constexpr ChartPosition frankfurt = {8.5706, 50.0333}, newYork = {-73.7789, 40.6397};
constexpr ChartPosition sydney = {151.1772, -33.9461}, losAngeles = {-118.4081, 33.9425};

// Expected values come from the haversine formulas, worked out apart from this program.
TEST(Geodesy, MeasuresGreatCircles) {
  struct Case {
    ChartPosition from, to;
    double distance, bearing;
  };
  // The way back is just as long, but its bearing isn't the opposite one: 294.39 degrees turned
  // round would be 114.39, while the great circle from New York starts at 50.44.
  const Case cases[] = {{frankfurt, newYork, 6189449.98, 294.3861404},
                        {newYork, frankfurt, 6189449.98, 50.4419248},
                        {sydney, losAngeles, 12061105.08, 60.9999652},
                        {losAngeles, sydney, 12061105.08, 240.9955941}};
  for (const Case& c : cases) {
    EXPECT_NEAR(calcDistance(c.from, c.to), c.distance, 0.02);
    EXPECT_NEAR(calcBearing(c.from, c.to), c.bearing, 1e-6);
    // A float just below 1 has steps of about 6e-8, which make 0.4 m on the globe, so these limits
    // are wider than those above.
    const auto from = toSphereVectorFloat(c.from.longitude, c.from.latitude);
    const auto to = toSphereVectorFloat(c.to.longitude, c.to.latitude);
    EXPECT_NEAR(calcDistance(from, to), c.distance, 5);
    EXPECT_NEAR(calcBearing(from, to), c.bearing, 1e-4);
  }
  // The result passes north: 359.9 grows by 0.6536722 to 360.5536722 and has to start again at 0.
  EXPECT_NEAR(calcTrueHeading(frankfurt, 359.9), 0.5536722, 1e-4);
}

TEST(Geodesy, NearPointsAreMeasuredInTheFlatFrame) {
  const ChartPosition near = {8.6, 50.05};
  // By hand: 0.0294 degrees of longitude, shortened by the cosine of the latitude, make 2100 m and
  // 0.0167 degrees of latitude 1857 m, together 2803 m.
  EXPECT_NEAR(calcDistance(frankfurt, near), 2803.189, 0.001);
  EXPECT_NEAR(calcBearing(frankfurt, near), 48.5134737, 1e-6);
  EXPECT_EQ(calcDistance(frankfurt, frankfurt), 0);
  const double metre = 1 / 111194.94;
  for (const double step : {metre, 1000 * metre, 0.5}) {
    EXPECT_LT(headingDiff(calcBearing({10, 0}, {10, step}), 0), 1e-7);
    EXPECT_LT(headingDiff(calcBearing({10, 0}, {10 + step, 0}), 90), 1e-7);
    EXPECT_LT(headingDiff(calcBearing({10, 0}, {10, -step}), 180), 1e-7);
    EXPECT_LT(headingDiff(calcBearing({10, 0}, {10 - step, 0}), 270), 1e-7);
    EXPECT_NEAR(calcDistance({180, 0}, {step - 180, 0}), step * 111194.94, 0.01);
  }
}

TEST(Geodesy, SphereVectorsPointBackToTheirPositions) {
  const Vector east = toSphereVector(90, 0);
  EXPECT_NEAR(east.Z, 1, 1e-9);
  for (const ChartPosition& position :
       {frankfurt, newYork, sydney, losAngeles, ChartPosition{179.9, 89.99}}) {
    double longitude, latitude;
    // The factor 7 shows that the length of the vector doesn't matter, just its direction.
    fromSphereVector(toSphereVector(position.longitude, position.latitude) * 7, longitude, latitude);
    EXPECT_NEAR(longitude, std::fmod(position.longitude + 360, 360), 1e-7);
    EXPECT_NEAR(latitude, position.latitude, 1e-7);
  }
  // Starting from 5 shows that the zero vector, which has no direction, still sets both results.
  double longitude = 5, latitude = 5;
  fromSphereVector(Vector(0, 0, 0), longitude, latitude);
  EXPECT_EQ(longitude, 0);
  EXPECT_EQ(latitude, 0);
  fromSphereVector(Vector(0, -2, 0), longitude, latitude);
  EXPECT_EQ(longitude, 0);
  EXPECT_NEAR(latitude, -90, 1e-7);
}

TEST(Geodesy, TheLocalFrameWorksAcrossTheDateLineAndGreenwich) {
  const Vector east = toLocalFrame({179.95, 0}, {-179.95, 0}, 7);
  EXPECT_NEAR(east.X, 11119.49, 0.01);
  EXPECT_EQ(east.Y, 7);
  // This is 0.02 degrees to the west, halved by the cosine of 60 degrees: about -1112 m.
  EXPECT_NEAR(toLocalFrame({0.01, 60}, {359.99, 60}, 0).X, -0.02 * 111194.94 / 2, 0.01);
  EXPECT_NEAR(toLocalFrameFloat({-10, 50}, {-10, 50.08993214951092}, 0).Z, 10000, 0.01);

  for (const ChartPosition& origin : {frankfurt, newYork, ChartPosition{180, -70}, ChartPosition{0, 89.95}}) {
    const Vector offset(-12345, 0, 4321);
    const ChartPosition point = fromLocalFrame(origin, offset);
    const Vector back = toLocalFrame(origin, point, 0);
    EXPECT_NEAR(back.getDistanceFrom(offset), 0, 1e-5);
  }
  EXPECT_NEAR(fromLocalFrame({-10, 50}, Vector(0, 0, 0)).longitude, 350, 1e-9);
}

TEST(Geodesy, SquaresAndBoxesKeepWestLeftOfEast) {
  const ChartPosition centre = {0.001, 60};
  ChartPosition northWest, southEast;
  calcRectangleAround(northWest, southEast, centre, 2000);
  // At 60 degrees north a degree of longitude is half as long, so 2000 m span 0.036 of them. The
  // west edge falls beyond Greenwich and still has to stay below the east one.
  EXPECT_NEAR(southEast.longitude - northWest.longitude, 2 * 2000 / 111194.94, 1e-7);
  EXPECT_NEAR(northWest.latitude - southEast.latitude, 2000 / 111194.94, 1e-7);

  double area;
  // The box spans the date line from 179.98 to -179.98, so here the west longitude is the greater
  // number.
  const std::vector<ChartPosition> points = {{179.99, 0}, {-179.98, 0.01}, {179.98, 0.02}, {180, -0.01}};
  EXPECT_TRUE(calculateBoundingBox(northWest, southEast, area, points));
  EXPECT_EQ(northWest.longitude, 179.98);
  EXPECT_EQ(northWest.latitude, 0.02);
  EXPECT_EQ(southEast.longitude, -179.98);
  EXPECT_EQ(southEast.latitude, -0.01);
  EXPECT_NEAR(area, 0.04 * 0.03 * 111194.94 * 111194.94, 10);

  // A single point has no area but still sets the corners; an empty list leaves them as they were.
  EXPECT_FALSE(calculateBoundingBox(northWest, southEast, area, {frankfurt}));
  EXPECT_EQ(northWest.longitude, frankfurt.longitude);
  EXPECT_EQ(area, 0);
  EXPECT_FALSE(calculateBoundingBox(northWest, southEast, area, {}));
  EXPECT_EQ(northWest.longitude, frankfurt.longitude);
}

TEST(Geodesy, OutlinesAndZonesHaveTheirAreas) {
  std::list<ChartPosition> outline;  // an L of three squares, 1000 m wide each
  for (const auto& [x, z] : {std::pair(0, 0), {2, 0}, {2, 1}, {1, 1}, {1, 2}, {0, 2}})
    outline.push_back(fromLocalFrame(frankfurt, Vector(x * 1000, 0, z * 1000)));
  EXPECT_NEAR(calcPolygonArea(outline), 3e6, 1);
  EXPECT_NEAR(calcPolyLineLength(outline), 6000, 2);  // the line isn't closed
  EXPECT_EQ(calcPolygonArea(std::vector<ChartPosition>{}), 0);

  const double earth = 510064597.6;  // square kilometres
  EXPECT_NEAR(calcSquareKilometresBetween({-180, 90}, {180, -90}), earth, 1);
  // From 170 eastwards to -100 is a quarter turn, and the zone between the equator and 30 degrees
  // holds sin(30) / 2, a quarter of the sphere.
  EXPECT_NEAR(calcSquareKilometresBetween({170, 30}, {-100, 0}), earth * 90 / 360 / 4, 1);
}

}  // namespace
