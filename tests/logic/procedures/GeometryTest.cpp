#include <gtest/gtest.h>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "procedures/geometry/CourseLists.h"
#include "procedures/geometry/Entries.h"
#include "procedures/geometry/Interception.h"
#include "support/PlannedFlight.h"

namespace {

constexpr ChartPosition home{9, 49};
constexpr Turning standard{115, 3};
constexpr double radius = 1129.9;  // 59.16 m/s at 3 degrees a second

CourseElement leaving(double heading) { return {home, 1000, heading}; }
double metresFrom(const CourseElement& point, double east, double north) {
  return calcDistance(point.position, offsetBy(home, east, north));
}

// Checks that each part of the path differs from the one before by at most one step of a turn.
void expectSmooth(const CourseList& path, double heading) {
  for (std::size_t i = 1; i < path.size(); ++i) {
    if (calcDistance(path[i - 1].position, path[i].position) < 1) continue;
    const double course = calcBearing(path[i - 1].position, path[i].position);
    EXPECT_LT(headingDiff(course, heading), 24) << "piece " << i;
    heading = course;
  }
}

}  // namespace

TEST(Geometry, LongLinesHaveMorePointsAndClimbEvenly) {
  const CourseList brief = calcLine(leaving(77), ChartPosition{9, 49.1}, 2000);
  ASSERT_EQ(brief.size(), 3u);
  EXPECT_NEAR(brief[1].position.latitude, 49.05, 1e-9);
  EXPECT_EQ(brief[1].altitudeMetres, 1500);
  EXPECT_EQ(calcLine(leaving(0), ChartPosition{9, 50}, 0).size(), 9u);
  // The great circle from Frankfurt to New York leaves north-west and arrives south-west.
  const CourseList ocean = calcLine({{8.57, 50.03}}, ChartPosition{-73.78, 40.64}, 0);
  EXPECT_NEAR(ocean.front().direction, 294.4, 0.3);
  EXPECT_NEAR(ocean.back().direction, 230.4, 0.3);
  EXPECT_NEAR(calcLength(ocean), 6189e3, 5e3);
}

TEST(Geometry, TurnsGoTheShorterWayRound) {
  struct Case {
    double from, to;
    bool leftOnReversal;
    std::size_t points;
    double east, north;  // of the end, in radii
  };
  for (const Case c : {Case{0, 90, true, 7, 1, 1},
                       {0, 270, true, 7, -1, 1},
                       {345, 15, true, 3, 0, 0.5176},
                       {15, 345, false, 3, 0, 0.5176},
                       {0, 180, true, 13, -2, 0},
                       {0, 180, false, 13, 2, 0},
                       {0, 179.5, true, 14, -2, -0.0087},
                       {40, 40, true, 2, 0, 0}}) {
    const CourseList turn = calcTurn(leaving(c.from), c.to, 1100, standard, c.leftOnReversal);
    EXPECT_EQ(turn.size(), c.points) << c.from << " to " << c.to;
    EXPECT_LT(metresFrom(turn.back(), c.east * radius, c.north * radius), 1) << c.from << " to " << c.to;
    EXPECT_NEAR(turn.back().direction, c.to, 1e-9);
    EXPECT_EQ(turn.back().altitudeMetres, 1100);
  }
  EXPECT_LT(metresFrom(calcTurn(leaving(0), 90, 0, {115, 0.5}).back(), 3 * radius, 3 * radius), 1);
}

TEST(Geometry, ADirectLegLeadsInTurnsAndClimbs) {
  const CourseList path = calcDirectWithStartingTurn(leaving(0), offsetBy(home, 100, -20000), 1300, standard);
  EXPECT_LT(metresFrom(path[2], 0, 296), 1);
  EXPECT_LT(metresFrom(path[14], 2 * radius, 296), 1);
  EXPECT_LT(metresFrom(path.back(), 100, -20000), 1);
  EXPECT_NEAR(path.back().altitudeMetres, 1300, 1e-6);
  expectSmooth(path, 0);
  EXPECT_EQ(
      calcDirectWithStartingTurn(leaving(0), offsetBy(home, 0, 9000), 1005, standard).back().altitudeMetres,
      1000);
}

TEST(Geometry, WhereNoTurnHelpsTheWayIsStraight) {
  struct Case {
    double east, north;
    Turning turning;
  };
  // The second lies more than two radii away, and yet inside the circle that begins after the lead-in.
  for (const Case c :
       {Case{1000, 0, standard}, {2245, 350, standard}, {9000, 0, {0, 3}}, {9000, 0, {115, -1}}}) {
    const CourseList path =
        calcDirectWithStartingTurn(leaving(0), offsetBy(home, c.east, c.north), 0, c.turning);
    EXPECT_EQ(path.size(), 3u) << c.east;
    EXPECT_LT(metresFrom(path.back(), c.east, c.north), 1);
  }
  EXPECT_EQ(calcShortestEntry(leaving(0), {offsetBy(home, 9000, 0)}, {115, 0}).size(), 3u);
}

TEST(Geometry, AnEntryArrivesInTheTargetsDirectionFromEverywhere) {
  for (const double metres : {300.0, 3000.0, 40000.0, 150000.0})
    for (int heading = 0; heading < 360; heading += 45)
      for (int finalCourse = 0; finalCourse < 360; finalCourse += 45) {
        SCOPED_TRACE(testing::Message() << metres << " m, heading " << heading << ", final " << finalCourse);
        CourseList path = calcShortestEntry(leaving(heading),
                                            {offsetBy(home, 0, metres), 400, double(finalCourse)}, standard);
        EXPECT_LT(metresFrom(path.back(), 0, metres), 0.1);
        EXPECT_NEAR(path.back().altitudeMetres, 400, 1e-6);
        EXPECT_TRUE(std::ranges::all_of(path, &CourseElement::highlight));
        EXPECT_LT(calcLength(path), metres + 12 * radius);
        path.push_back({moveAlong(path.back().position, finalCourse, 100)});
        expectSmooth(path, heading);
      }
  // Half a circle, and a line of 5 km.
  const CourseList back =
      calcShortestEntry(leaving(0), {offsetBy(home, 2 * radius, -5000), 0, 180}, standard);
  EXPECT_NEAR(calcLength(back), 5000 + 3.1416 * radius, 10);
}

TEST(Geometry, AnInterceptionThatMustReachTheFixEndsThere) {
  for (const double north : {30000.0, 5000.0}) {
    const ChartPosition fix = offsetBy(home, 8000, north);
    const CourseList path = calculateInterception(leaving(20), {fix, 0, 60, true}, 1000, standard);
    ASSERT_FALSE(path.empty());
    EXPECT_LT(calcDistance(path.back().position, fix), 0.1);
    expectSmooth(path, 20);
  }
}

TEST(Geometry, CleansingTakesOutAKinkAndKeepsATurn) {
  const CourseList turn = calcTurn(leaving(0), 90, 0, standard);
  CourseList kinked = turn;
  kinked.insert(kinked.begin() + 3, {turn[3].position, 0, 225});
  removeKinks(kinked, 35);
  EXPECT_EQ(kinked.size(), turn.size() - 1);
  CourseList smooth = turn;
  removeKinks(smooth, 22.5);
  EXPECT_EQ(smooth.size(), turn.size());
}
