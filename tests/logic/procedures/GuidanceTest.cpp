#include <gtest/gtest.h>

#include "core/math/Geodesy.h"
#include "procedures/Guidance.h"
#include "support/PlannedFlight.h"

namespace {

constexpr ChartPosition home{9, 49};
constexpr ProcedureSettings checkAll{.checkAltitude = true, .checkCourse = true, .checkGroundSpeed = true};

CourseElement point(double east, double north, double direction, double altitude = 1000) {
  return {offsetBy(home, east, north), altitude, direction};
}
FlightState at(double east, double north, double heading = 0, double altitude = 1000, double knots = 115) {
  return {offsetBy(home, east, north), altitude, knots, heading};
}
bool hasArrived(const CourseList& path, const FlightState& state) {
  return hasArrivedAt(path, path.size() - 1, *findClosest(path, state.position, state.altitudeMetres), state);
}

const CourseList northbound{point(0, 0, 0), point(0, 18520, 0)};

}  // namespace

TEST(Guidance, TellsWhatIsLeftOnTheCourse) {
  const Guidance guidance = *calcGuidance(northbound, checkAll, at(0, 0, 0, 1000, 120));
  EXPECT_NEAR(guidance.lengthNM, 10, 1e-3);
  EXPECT_EQ(guidance.secondsEnRoute, 300);
  EXPECT_FALSE(guidance.courseWarning || guidance.altitudeWarning || guidance.groundSpeedWarning);
  EXPECT_FALSE(calcGuidance(northbound, checkAll, at(0, 0, 0, 1000, 0.05))->secondsEnRoute);
  EXPECT_FALSE(calcGuidance({}, checkAll, at(0, 0)));
}

TEST(Guidance, TellsHowFarOffTheAircraftIsAndToWhichSide) {
  const FlightState leftAndLow = at(-100, 5000, 0, 950, 90);
  const Guidance guidance = *calcGuidance(northbound, checkAll, leftAndLow);
  EXPECT_NEAR(guidance.crossTrackErrorNM * 1852, 100, 0.2);
  EXPECT_TRUE(guidance.steerRight);
  EXPECT_NEAR(guidance.altitudeDeviationFeet, -164.04, 0.01);
  EXPECT_NEAR(guidance.targetAltitudeFeet, 3280.84, 0.01);
  EXPECT_TRUE(guidance.courseWarning && guidance.altitudeWarning && guidance.groundSpeedWarning);
  const Guidance unchecked = *calcGuidance(northbound, {}, leftAndLow);
  EXPECT_FALSE(unchecked.courseWarning || unchecked.altitudeWarning || unchecked.groundSpeedWarning);
  EXPECT_FALSE(calcGuidance(northbound, {}, at(100, 5000))->steerRight);
  EXPECT_FALSE(calcGuidance(northbound, {}, at(-100, 5000, 180))->steerRight);
}

TEST(Guidance, TheSlopeEndsWithThePath) {
  const CourseList descent{point(0, 0, 0, 1000), point(0, 10000, 0, 500)};
  for (const auto& [north, metres] : {std::pair(-2000, 1000), {4000, 800}, {12000, 500}})
    EXPECT_NEAR(calcGuidance(descent, {}, at(0, north, 0, 700))->targetAltitudeFeet * 0.3048, metres, 0.1);
}

TEST(Guidance, PointsAtTheNextTurnUntilItIsTooCloseToFlyTo) {
  const CourseList corner{point(0, 0, 0), point(0, 5000, 0), point(300, 5800, 45), point(1100, 6100, 90),
                          point(9000, 6100, 90)};
  const Guidance early = *calcGuidance(corner, {}, at(0, 0));
  EXPECT_LT(calcDistance(early.targetPosition, corner[2].position), 0.1);
  EXPECT_NEAR(early.bearingDegrees, 2.96, 0.01);
  EXPECT_NEAR(early.lengthNM * 1852, 5808 + 854 + 7900, 15);
  EXPECT_LT(calcDistance(calcGuidance(corner, {}, at(0, 4000))->targetPosition, corner[4].position), 0.1);
}

TEST(Guidance, ThePathEndsAtItsEndAndNotWhereItPassesIt) {
  EXPECT_TRUE(hasArrived(northbound, at(900, 18520 - 150)));
  EXPECT_FALSE(hasArrived(northbound, at(900, 18520 - 250)));
  EXPECT_FALSE(hasArrived(northbound, at(900, 18520 - 150, 180)));
  EXPECT_TRUE(hasArrived(northbound, at(50, 18520 - 150, 180)));
  EXPECT_FALSE(hasArrived(northbound, at(0, 18520, 0, 1000, 0)));

  // Begun beyond its end, it leads back over that and turns in.
  const CourseList loop{point(100, 2000, 0), point(100, -5000, 180), point(0, -5000, 0), point(0, 0, 0)};
  EXPECT_FALSE(hasArrived(loop, at(100, 2000)));
  EXPECT_FALSE(hasArrived(loop, at(100, 0, 180)));
  EXPECT_TRUE(hasArrived(loop, at(0, -100)));
}
