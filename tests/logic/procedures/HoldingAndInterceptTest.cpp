#include <gtest/gtest.h>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "procedures/kinds/HoldingProcedure.h"
#include "procedures/kinds/InterceptProcedure.h"
#include "support/PlannedFlight.h"

namespace {

constexpr ChartPosition fix{0.02, 49};

ChartPosition around(double bearing, double metres) {
  return offsetBy(fix, metres * std::sin(bearing / degreesPerRadian),
                  metres * std::cos(bearing / degreesPerRadian));
}
double getNorthing(const PlannedFlight& flight) {
  return (flight.aircraft.position.latitude - fix.latitude) * 111195;
}

void begin(PlannedFlight& flight, FlightPlan::Leg leg, const SimulatedAircraft& aircraft) {
  flight.aircraft = aircraft;
  flight.plan.addProcedure(std::move(leg));
  flight.addDirectTo(around(0, 90000));
  flight.layOut();
}

FlightPlan::Leg createIntercept(const InterceptProcedure::Line& line) {
  return std::make_unique<InterceptProcedure>(ProcedureLocation::at(fix), line, nullptr);
}

}  // namespace

TEST(Holding, IsEnteredAndFlownOnItsOwnSideAndNeverEnds) {
  struct Start {
    double bearing, metres, heading;
  };
  std::vector<Start> starts;
  for (double bearing = 0; bearing < 360; bearing += 45) starts.push_back({bearing, 9000, 2 * bearing});
  // From here the way in lies so close to the racetrack that it could catch the aircraft again each time.
  starts.insert(starts.end(), {{105, 500, 90}, {30, 1500, 330}, {75, 500, 90}, {150, 1500, 210}});
  for (const bool rightTurns : {true, false})
    for (const auto& [bearing, metres, heading] : starts) {
      SCOPED_TRACE(testing::Message()
                   << metres << " m from " << bearing << (rightTurns ? ", right" : ", left"));
      PlannedFlight flight;
      auto holding = std::make_unique<HoldingProcedure>(
          ProcedureLocation::at(fix), HoldingProcedure::Pattern{90, 2, rightTurns}, nullptr);
      holding->setLocationAltitude(1300);
      begin(flight, std::move(holding), {around(bearing, metres), heading});
      const auto isOverFix = [&] {
        return calcDistance(flight.aircraft.position, fix) < 80 &&
               headingDiff(flight.aircraft.heading, 90) < 25;
      };
      ASSERT_TRUE(flight.flyUntil(isOverFix));
      // Two radii beside the inbound leg: south of it with right turns.
      const double outbound = rightTurns ? -2260 : 2260;
      for (int round = 0; round < 3; ++round) {
        ASSERT_TRUE(flight.flyUntil([&] { return std::abs(getNorthing(flight) - outbound) < 20; }, 1.2));
        ASSERT_TRUE(flight.flyUntil(
            [&] {
              EXPECT_GT(getNorthing(flight) / outbound, -0.05);
              return isOverFix();
            },
            3.5));
        EXPECT_NEAR(flight.aircraft.altitude, 1300, 5);
      }
      EXPECT_EQ(flight.plan.getCurrentIndex(), 0);
    }
}

TEST(Holding, AnAircraftSetBackOntoTheWayInIsLedFromThere) {
  PlannedFlight flight;
  begin(
      flight,
      std::make_unique<HoldingProcedure>(ProcedureLocation::at(fix), HoldingProcedure::Pattern{90}, nullptr),
      {around(90, 9000), 270});
  const auto getMilesToGo = [&] { return flight.getGuidance()->lengthNM; };
  flight.flyUntil([] { return false; }, 1);
  const double milesToGo = getMilesToGo();
  const SimulatedAircraft before = flight.aircraft;
  ASSERT_TRUE(flight.flyUntil([&] { return getMilesToGo() < 3; }));
  flight.aircraft = before;
  flight.update();
  EXPECT_NEAR(getMilesToGo(), milesToGo, 0.01);
}

TEST(Holding, TheBearingAndTheDistanceFollowItsTrackRound) {
  HoldingProcedure holding(ProcedureLocation::at(fix, ProcedureLocation::NO_LOCATION), {0, 2, true}, nullptr);
  holding.calculateCourseList(fix, 1000, 0);
  // Outbound, with 2204 m, half a circle of 3550 m and the inbound leg to go. The fix is behind.
  holding.updateGuidance(FlightState{offsetBy(fix, 2260, -1500), 1000, 115, 180});
  EXPECT_NEAR(holding.getBearing().value(), 195, 10);
  EXPECT_NEAR(holding.getLength().value(), (2204 + 3550 + 3704) / 1852.0, 0.25);
}

TEST(Holding, AtTheAircraftsOwnPositionHasNoEntryAndStaysThere) {
  HoldingProcedure holding(ProcedureLocation::at(fix, ProcedureLocation::NO_LOCATION), {360, 2, false},
                           nullptr);
  holding.dragTo(around(0, 5000));
  holding.calculateCourseList(around(90, 5000), 1000, 123);
  EXPECT_EQ(holding.getName(), "Holding at: User Position");
  EXPECT_EQ(holding.getCourseList().size(), 33u);
  EXPECT_LT(calcDistance(*holding.getStartPosition(), fix), 0.01);
  EXPECT_LT(calcDistance(*holding.getFinalPosition(), fix), 0.01);
}

TEST(Intercept, MeetsTheRadialAtTheChosenAngleAndEndsOnIt) {
  for (const bool to : {true, false})
    for (const double metres : {15000, 65000, 66500, 150000})
      for (const int bearing : {0, 45, 140, 180, 230, 315}) {
        SCOPED_TRACE(testing::Message() << metres << " m from " << bearing << (to ? ", to" : ", from"));
        PlannedFlight flight;
        // The radial 090: "to" flies it away from the fix.
        const double angle = bearing == 180 ? 90 : 45, finalCourse = to ? 90 : 270;
        auto intercept = createIntercept({270, angle, to});
        intercept->setLocationAltitude(1300);
        begin(flight, std::move(intercept), {around(bearing, metres), 3.0 * bearing});
        ASSERT_TRUE(flight.flyUntil([&] { return std::abs(getNorthing(flight)) < 2000; }));
        EXPECT_NEAR(headingDiff(flight.aircraft.heading, finalCourse), angle, 1.5);
        ASSERT_TRUE(flight.flyUntilLeg(1));
        EXPECT_NEAR(getNorthing(flight), 0, 40);
        EXPECT_LT(headingDiff(flight.aircraft.heading, finalCourse), 20);
        EXPECT_NEAR(flight.aircraft.altitude, 1300, 10);
      }
}

TEST(Intercept, JoinsTheLineALittleFurtherAlongWhenItStartsNearIt) {
  for (int north = 0; north < 3000; north += 100)
    for (int heading = 0; heading < 360; heading += 15) {
      const FlightPlan::Leg leg = createIntercept({270, 45, true});
      leg->calculateCourseList(offsetBy(fix, 0, north), 1000, heading);
      EXPECT_NEAR(leg->getFinalPosition().value_or(around(0, 9000)).latitude, fix.latitude, 1e-6)
          << north << ' ' << heading;
      EXPECT_LT(leg->calcTotalLength(), 6);
    }
  // Starts where a direct leg to the fix ends: shortly before the fix.
  for (int heading = 0; heading < 360; heading += 30) {
    SCOPED_TRACE(heading);
    PlannedFlight flight;
    begin(flight, createIntercept({270, 45, true}), {around(heading, -200), double(heading)});
    ASSERT_TRUE(flight.flyUntilLeg(1));
    EXPECT_NEAR(getNorthing(flight), 0, 40);
    EXPECT_LT(headingDiff(flight.aircraft.heading, 90), 20);
  }
}
