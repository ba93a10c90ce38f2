/*
 * Flies simulated aircraft along final approaches and traffic patterns, and checks where they end,
 * when they count as left behind and how the plan goes on to the next leg. Most tests call begin,
 * which places the aircraft relative to a threshold, adds the leg under test as leg 0 and a direct
 * leg after it, and lays out the plan. The flight is then stepped along its guidance or moved by
 * hand, with an update after each move, since legs change state only as positions reach them.
 * Altitudes are in metres, and values given in feet are multiplied by feet.
 */
#include <gtest/gtest.h>

#include <functional>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "procedures/kinds/FinalApproach.h"
#include "procedures/kinds/TrafficPatternApproach.h"
#include "support/PlannedFlight.h"
#include "support/TestChart.h"

namespace {

constexpr double feet = 0.3048;

// An end of a runway of the practice region, with its threshold worked out by hand.
struct End {
  const char* airport;
  int runway;
  bool first;
  double east, north, direction, elevationFeet;
};
// The runway leads west, so its threshold is the eastern one: 3300 ft are 1005.84 m, which puts it
// 11005.84 m east.
constexpr End parallel{"XXIN", 1, false, 10000 + 3300 * feet, 6750, 270, 60};
// The offsets are 396 m back along direction 120: 396 sin 120 = 343 and 396 cos 120 = -198, both
// with their signs turned round.
constexpr End estimated{"XXGL", 0, true, 14500 - 343, -20800 + 198, 120, 420};

class Approach : public testing::Test {
 protected:
  ChartPosition getThreshold(const End& end) { return offsetBy({}, end.east, end.north); }
  ApproachRunway find(const End& end) { return {chart.find(end.airport), end.runway, end.first}; }
  // The fix is 500 ft higher for each mile of distance. For parallel at 5 miles that is 60 + 2500
  // = 2560 ft, or 780 m.
  FinalApproachFix getFix(const End& end, double miles) {
    return {FinalApproachFix::Relative{miles, end.direction}, (end.elevationFeet + 500 * miles) * feet};
  }
  // bearing and heading count from the runway's direction. A bearing of 180 is on the extended
  // centre line before the threshold: for parallel, 270 + 180 = 450 is due east of it. A heading
  // of 0 then points along the runway. The direct leg is added so that flyUntilLeg(1) has a leg to
  // reach.
  void begin(PlannedFlight& flight, FlightPlan::Leg leg, const End& end, double bearing, double metres,
             double heading) {
    const double angle = (end.direction + bearing) / degreesPerRadian;
    flight.chart = chart.getChart();
    flight.aircraft = {offsetBy(getThreshold(end), metres * std::sin(angle), metres * std::cos(angle)),
                       Angle0to360(end.direction + heading), 500};
    flight.plan.addProcedure(std::move(leg));
    flight.addDirectTo({0, 0.5});
    flight.layOut();
  }
  // Metres that the aircraft is to the right of the runway's centre line.
  double getOffset(const PlannedFlight& flight, const End& end) {
    // The sine gives the side both before and beyond the threshold. From parallel, a place to the
    // north-east has bearing 45, and sin(45 - 270) is positive: north is to the right of a
    // westward runway.
    const double angle = calcBearing(getThreshold(end), flight.aircraft.position) - end.direction;
    return std::sin(angle / degreesPerRadian) * calcDistance(getThreshold(end), flight.aircraft.position);
  }
  bool isLanding(const PlannedFlight& flight, const End& end) {
    // Legs hand over about 200 m before the threshold; 210 leaves room for part of a step.
    return calcDistance(flight.aircraft.position, getThreshold(end)) < 210 &&
           std::abs(getOffset(flight, end)) < 15 && headingDiff(flight.aircraft.heading, end.direction) < 3 &&
           flight.aircraft.altitude < end.elevationFeet * feet + 40;
  }

  TestChart chart;
};

}  // namespace

TEST_F(Approach, AFinalEndsOverTheThresholdFromAllRound) {
  for (int bearing = 0; bearing < 360; bearing += 45)
    for (const double heading : {0, 100, 180}) {
      SCOPED_TRACE(testing::Message() << "from " << bearing << ", heading " << heading);
      PlannedFlight flight;
      begin(flight, std::make_unique<FinalApproach>(&*chart, find(parallel), getFix(parallel, 5), nullptr),
            parallel, bearing, 3000, heading);
      ASSERT_TRUE(flight.flyUntilLeg(1));
      EXPECT_TRUE(isLanding(flight, parallel));
      // 20 m over the threshold, and 200 m of the slope.
      EXPECT_NEAR(flight.aircraft.altitude, 60 * feet + 20 + 16, 2);
    }
}

TEST_F(Approach, AFinalIsLeftBehindPastItsThresholdUntilItIsFlownAnew) {
  PlannedFlight flight;
  begin(flight, std::make_unique<FinalApproach>(&*chart, find(parallel), getFix(parallel, 1), nullptr),
        parallel, 180, 3000, 0);
  // With the final as the only leg, the plan cannot go on to another one and the same leg can be
  // watched throughout.
  flight.plan.deleteProcedure(flight.plan.getProcedures()[1].get());
  flight.aircraft.altitude = 100;
  const IProcedure& leg = *flight.plan.getCurrentProcedure();
  // Flies straight to a place so many metres beyond the threshold, and to the right. The runway leads west.
  const auto isLeftBehindAt = [&](double beyond, double right) {
    const ChartPosition place = offsetBy(getThreshold(parallel), -beyond, right);
    flight.aircraft.heading = calcBearing(flight.aircraft.position, place);
    // A step covers about 14.8 m. The update after each step matters, because the answer depends
    // on the way flown and not only on the place reached.
    for (double rest = calcDistance(flight.aircraft.position, place); rest > 0; rest -= 14.8) {
      flight.aircraft.step({});
      flight.update();
    }
    return leg.isLeftBehind();
  };
  // The calls build on each other. Abeam the threshold, 400 m to the side, the leg is still open;
  // past it, it is left behind and stays so on the way back, until the aircraft is on the centre
  // line before the threshold again.
  EXPECT_FALSE(isLeftBehindAt(-50, 400));
  EXPECT_TRUE(isLeftBehindAt(50, 400));
  EXPECT_TRUE(isLeftBehindAt(500, 1500));
  EXPECT_TRUE(isLeftBehindAt(-1500, 1500));
  EXPECT_TRUE(isLeftBehindAt(-1500, 100)) << "it only comes close to the final";
  EXPECT_FALSE(isLeftBehindAt(-500, 0)) << "it has joined the final";
  EXPECT_TRUE(isLeftBehindAt(50, 0));

  // This jump ends 1000 m before the threshold and 5000 m to the side. Being moved rather than
  // flown there clears the state, though the final has not been joined.
  flight.aircraft.position = offsetBy(getThreshold(parallel), 1000, 5000);
  flight.update();
  EXPECT_FALSE(leg.isLeftBehind()) << "a simulator has set it down there";
  flight.aircraft.position = offsetBy(getThreshold(parallel), 500, 0);
  EXPECT_TRUE(isLeftBehindAt(50, 0));
  // The aircraft is already 50 m past the threshold when the leg is laid out anew, so flying on
  // does not cross it again.
  flight.layOut();
  EXPECT_FALSE(isLeftBehindAt(500, 0));
}

TEST_F(Approach, NobodyIsSteeredAlongTheNextLegWhileLowOverTheRunway) {
  const auto flyTo = [&](double beyond, double feetAbove) {
    // beyond and feetAbove are captured by copy, as the function is called long after flyTo has
    // returned.
    return [=, this](PlannedFlight& flight) {
      flight.aircraft.position = offsetBy(getThreshold(parallel), -beyond, 0);
      flight.aircraft.altitude = (parallel.elevationFeet + feetAbove) * feet;
      flight.update();
    };
  };
  // Steering begins once the aircraft is either high enough, between 490 and 510 ft above the
  // runway, or far enough, between 3600 and 3750 m past the threshold. Below both limits only the
  // pilot's own choice of a leg starts it; editing or deleting other legs does not.
  const struct {
    const char* name;
    std::function<void(PlannedFlight&)> goOn;
    bool isSteered;
  } cases[] = {
      {"it has landed", flyTo(800, 0), false},
      {"it goes around", flyTo(3600, 490), false},
      {"it is high enough", flyTo(1000, 510), true},
      {"it is far enough", flyTo(3750, 100), true},
      {"the next leg has ended there", [](auto& flight) { flight.flyUntilLeg(2); }, false},
      {"the pilot starts the leg", [](auto& flight) { flight.plan.setCurrentProcedure(1); }, true},
      {"he starts another one", [](auto& flight) { flight.plan.nextProcedure(); }, true},
      {"he changes a later one",
       [](auto& flight) { flight.plan.getProcedures()[2]->setLocationAltitude(900); }, false},
      {"he deletes the approach",
       [](auto& flight) { flight.plan.deleteProcedure(flight.plan.getProcedures()[0].get()); }, false}};
  for (const auto& [name, goOn, isSteered] : cases) {
    SCOPED_TRACE(name);
    PlannedFlight flight;
    begin(flight, std::make_unique<FinalApproach>(&*chart, find(parallel), getFix(parallel, 1), nullptr),
          parallel, 180, 8000, 0);
    // This leg ends 1500 m past the threshold, still within the distance limit, so the leg after
    // it must inherit runwayBelow when flyUntilLeg(2) reaches it.
    flight.plan.addProcedureBeforeOther(
        flight.plan.createDirectTo(offsetBy(getThreshold(parallel), -1500, 0)),
        flight.plan.getProcedures()[1].get());
    flight.layOut();
    ASSERT_TRUE(flight.flyUntilLeg(1));
    EXPECT_TRUE(flight.plan.getCurrentProcedure()->runwayBelow);
    goOn(flight);
    // The plan is laid out again after the event, so the expected state also has to survive a new
    // calculation.
    flight.plan.calculateCourseList();
    flight.update();
    EXPECT_EQ(!flight.plan.getCurrentProcedure()->runwayBelow, isSteered);
  }
}

TEST_F(Approach, AfterAGoAroundNoLegLeadsBackDown) {
  for (const bool isLast : {false, true}) {
    SCOPED_TRACE(isLast);
    PlannedFlight flight;
    begin(flight, std::make_unique<FinalApproach>(&*chart, find(parallel), getFix(parallel, 1), nullptr),
          parallel, 180, 8000, 0);
    // In the second round the approach is the last leg at first, and its successor is added only
    // during the climb.
    if (isLast) flight.plan.deleteProcedure(flight.plan.getProcedures()[1].get());
    const double threshold = 60 * feet;
    ASSERT_TRUE(flight.flyUntil([&] { return flight.aircraft.altitude < threshold + 40; }));
    while (flight.aircraft.altitude < threshold + 950 * feet) {
      flight.aircraft.step({});
      flight.aircraft.altitude += 1;
      // The count of one makes sure that the leg is added once, at the first step more than 200 ft
      // above the threshold.
      if (isLast && flight.plan.getProcedureCount() == 1 &&
          flight.aircraft.altitude > threshold + 200 * feet) {
        flight.addDirectTo({0, 0.5});
        flight.plan.calculateCourseList();
      }
      flight.plan.expectAutopilot();
      flight.update();
    }
    // By 950 ft the next leg must have taken over, with a target well above the runway: more than
    // 710 ft, not a descent towards the threshold.
    EXPECT_EQ(flight.plan.getCurrentIndex(), 1);
    EXPECT_GT(flight.getGuidance()->targetAltitudeFeet, 60 + 650);
  }
}

// One that was joined on its final ends there, too. Others end high up, and are followed by the next leg at
// once.
TEST_F(Approach, APatternMayEndLowBeforeTheRunway) {
  for (const bool isLow : {true, false}) {
    PlannedFlight flight;
    // 1500 m to the right of the threshold is beside the runway on the side away from the
    // left-hand pattern. 7000 m to the left is far out on the pattern's own side.
    begin(
        flight,
        std::make_unique<TrafficPatternApproach>(&*chart, find(parallel), getFix(parallel, 1),
                                                 TrafficPatternApproach::Pattern{true, 1060 * feet}, nullptr),
        parallel, isLow ? 90 : 270, isLow ? 1500 : 7000, 0);
    ASSERT_TRUE(flight.flyUntilLeg(1));
    // 560 ft is 500 ft above the runway's 60, the height that decides whether runwayBelow is set.
    EXPECT_EQ(flight.aircraft.altitude < 560 * feet, isLow);
    EXPECT_EQ(flight.plan.getCurrentProcedure()->runwayBelow.has_value(), isLow);
  }
}

TEST_F(Approach, BehindAFinalTheNextLegIsLaidOutAnewOnce) {
  PlannedFlight flight;
  begin(flight, std::make_unique<FinalApproach>(&*chart, find(parallel), getFix(parallel, 1), nullptr),
        parallel, 180, 8000, 0);
  // A holding or an approach would keep its path.
  flight.plan.addProcedureBeforeOther(
      std::make_unique<FinalApproach>(&*chart, find(estimated), getFix(estimated, 5), nullptr),
      flight.plan.getProcedures()[1].get());
  flight.layOut();
  ASSERT_TRUE(flight.flyUntilLeg(1));
  const int changes = flight.changes;
  // Returns whether the plan has changed since the final ended. The loop below tests this before
  // it updates, so it stops one step after the change, which is why 20 m and 2 m are allowed for.
  const auto climbStraightOn = [&] {
    flight.aircraft.step({});
    flight.aircraft.altitude += 1;
    return flight.changes > changes;
  };
  for (int i = 0; i < 200 && !climbStraightOn(); ++i) flight.update();
  // From about 53 m it takes some 118 steps of 1 m to reach 171 m. By then the aircraft is only
  // about 1.5 km past the threshold, so the height and not the distance has released the leg.
  EXPECT_NEAR(flight.aircraft.altitude, 560 * feet, 2);
  const CourseElement start = flight.plan.getCurrentProcedure()->getCourseList().front();
  EXPECT_LT(calcDistance(start.position, flight.aircraft.position), 20);
  EXPECT_NEAR(start.altitudeMetres, flight.aircraft.altitude, 2);
  // Another 50 steps must leave the new path alone; laying it out again at each update would keep
  // moving its start along with the aircraft.
  for (int i = 0; i < 50; ++i) climbStraightOn(), flight.update();
  EXPECT_EQ(flight.changes, changes + 1);
}

TEST_F(Approach, ChangesOfLaterLegsLeaveTheAircraftOnItsFinal) {
  PlannedFlight flight;
  begin(flight, std::make_unique<FinalApproach>(&*chart, find(parallel), getFix(parallel, 5), nullptr),
        parallel, 180, 14000, 0);
  const auto milesToGo = [&] { return flight.getGuidance()->lengthNM; };
  ASSERT_TRUE(flight.flyUntil([&] { return milesToGo() < 3; }));
  // The changes are applied one after another to the same flight, which does not move in between,
  // so the 3 miles to go must stay as they are. The second one inserts a leg to the aircraft's own
  // position, which must not end up before the final.
  const std::function<void(ProcedureManager&)> changes[] = {
      [](auto& plan) { plan.getProcedures()[1]->setLocationAltitude(900); },
      [&](auto& plan) { plan.insertShortest(plan.createDirectTo(flight.aircraft.position)); },
      [](auto& plan) { plan.deleteProcedure(plan.getProcedures()[1].get()); },
      [](auto& plan) { plan.moveCurrentProcedureForwards(); }};
  for (const auto& change : changes) {
    change(flight.plan);
    flight.plan.calculateCourseList();
    ASSERT_NEAR(milesToGo(), 3, 0.1) << "change " << &change - changes;
    EXPECT_NEAR(flight.getGuidance()->bearingDegrees, 270, 2);
  }
  // Choosing the current leg again does start it anew: from 3 miles out the way leads back to the
  // fix at 5 miles and in again, more than 8 in all. The index is read afresh because the changes
  // may have moved the leg.
  flight.plan.setCurrentProcedure(*flight.plan.getCurrentIndex());
  flight.plan.calculateCourseList();
  EXPECT_GT(milesToGo(), 8);
}

TEST_F(Approach, AStopIsPutBehindThePatternThatIsFlownAlsoAfterTheThreshold) {
  PlannedFlight flight;
  const TrafficPatternApproach::Pattern leftHand{true, (parallel.elevationFeet + 1000) * feet};
  begin(flight,
        std::make_unique<TrafficPatternApproach>(&*chart, find(parallel), getFix(parallel, 1), leftHand,
                                                 nullptr),
        parallel, 180, 7000, 0);
  const IProcedure* pattern = flight.plan.getCurrentProcedure();
  // Waits for the threshold first, since the aircraft starts 7000 m away and hasPassed would be
  // true at once.
  ASSERT_TRUE(flight.flyUntil([&] { return isLanding(flight, parallel); }, 15));
  const auto hasPassed = [&] {
    return calcDistance(flight.aircraft.position, getThreshold(parallel)) > 1000;
  };
  ASSERT_TRUE(flight.flyUntil(hasPassed, 5));
  // A leg to the aircraft's own position would cost no detour before the pattern, so length alone
  // would put it there and make it current.
  flight.plan.insertShortest(flight.plan.createDirectTo(flight.aircraft.position));
  EXPECT_EQ(flight.plan.getCurrentProcedure(), pattern);
}

TEST_F(Approach, APatternIsFlownToTheThresholdAndRoundToItsEntry) {
  for (const End& end : {parallel, estimated})
    for (const bool isLeft : {true, false})
      for (int bearing = 0; bearing < 360; bearing += 45) {
        // Two runways, two sides and eight bearings give 32 flights, and the heading turns along
        // with the bearing.
        SCOPED_TRACE(testing::Message()
                     << end.airport << (isLeft ? " left" : " right") << " from " << bearing);
        PlannedFlight flight;
        const double patternAltitude = (end.elevationFeet + 1000) * feet;
        begin(flight,
              std::make_unique<TrafficPatternApproach>(
                  &*chart, find(end), getFix(end, 1),
                  TrafficPatternApproach::Pattern{isLeft, patternAltitude}, nullptr),
              end, bearing, 7000, 1.5 * bearing);
        // Taken before the flight, as the last point of the path is where the pattern has to end
        // after the round.
        const CourseElement entry = flight.plan.getCurrentProcedure()->getCourseList().back();
        ASSERT_TRUE(flight.flyUntil([&] { return isLanding(flight, end); }, 15));
        // Reaching the threshold must not end the leg; only the return to the entry does.
        ASSERT_EQ(flight.plan.getCurrentIndex(), 0);
        ASSERT_TRUE(flight.flyUntil(
            [&] {
              // The predicate also checks the side on the way round. Offsets are negative to the
              // left, so the factor makes the pattern's side positive, with 40 m of tolerance
              // across the centre line.
              EXPECT_GT(getOffset(flight, end) * (isLeft ? -1 : 1), -40);
              return flight.plan.getCurrentIndex() == 1;
            },
            8));
        EXPECT_LT(calcDistance(flight.aircraft.position, entry.position), 210);
        EXPECT_NEAR(flight.aircraft.altitude, entry.altitudeMetres, 30);
      }
}

TEST_F(Approach, FromCloseBesideTheDownwindAPatternIsJoinedWithoutCrossingTheRunway) {
  // The runway lies 6750 m north and the left-hand pattern south of it. The aircraft starts at
  // 3500 m, at 13 places from west to east.
  for (int east = 6000; east <= 12000; east += 500) {
    TrafficPatternApproach pattern(&*chart, find(parallel), getFix(parallel, 1), {true, 1060 * feet},
                                   nullptr);
    pattern.calculateCourseList(offsetBy({}, east, 3500), 320, 30);
    for (const CourseElement& point : pattern.getCourseList()) {
      // Only the highlighted points at the start of the path are checked. They have to stay south
      // of 6000 m, which is 750 m short of the centre line.
      if (!point.highlight) break;
      ASSERT_LT(point.position.latitude, offsetBy({}, 0, 6000).latitude) << east;
    }
  }
}

TEST_F(Approach, APatternStaysSmallHoweverLowItsFixIs) {
  // The runway is at 60 ft, so these fixes lie below it, level with it and 1 ft above. On a slope
  // of 1 ft per mile, coming down from 1060 ft would take 1000 miles.
  for (const double fixFeet : {-500, 60, 61}) {
    const FinalApproachFix fix{FinalApproachFix::Relative{1, 270}, fixFeet * feet};
    TrafficPatternApproach pattern(&*chart, find(parallel), fix, {true, 1060 * feet}, nullptr);
    pattern.calculateCourseList(getThreshold(parallel), 300, 0);
    EXPECT_LT(pattern.calcTotalLength(), 16);
  }
}

TEST_F(Approach, ThePilotIsToldOfAnEstimatedThresholdWhileTheLegIsThere) {
  PlannedFlight flight;
  begin(flight, std::make_unique<FinalApproach>(&*chart, find(estimated), getFix(estimated, 5), nullptr),
        estimated, 0, 9000, 0);
  EXPECT_TRUE(
      flight.messages.getText().starts_with(L"THRESHOLD POSITION UNKNOWN:\nusing extrapolated position"));
  // Leaving the approach and laying out the plan must withdraw the message again.
  flight.plan.nextProcedure();
  flight.plan.calculateCourseList();
  EXPECT_TRUE(flight.messages.all.empty());
}

TEST_F(Approach, OneWhoseRunwayIsGoneLeadsNowhereAndIsSavedAsItWas) {
  PlannedFlight flight;
  begin(flight, std::make_unique<FinalApproach>(&*chart, find(parallel), getFix(parallel, 5), nullptr),
        parallel, 0, 9000, 0);
  // Retrieving the plan without a chart must not lose what it cannot resolve: saved again under
  // the same name, it has to give the same text.
  flight.plan.insertFlightPlan("Trip");
  const std::string saved = flight.plan.getSavedFlightPlans().toString();
  flight.chart = nullptr;
  flight.plan.retrieveFlightPlan("Trip");
  EXPECT_EQ(flight.messages.getText(), L"Invalid Approach Procedure: Airport or runway not found.");
  EXPECT_FALSE(flight.getGuidance());
  flight.plan.insertFlightPlan("Trip");
  EXPECT_EQ(flight.plan.getSavedFlightPlans().toString(), saved);

  // The runway has a new number, and is found by its place.
  flight.chart = chart.getChart();
  flight.plan.getSavedFlightPlans().set("Trip", "proc[0].threshold.name", "26L");
  flight.plan.retrieveFlightPlan("Trip");
  EXPECT_EQ(flight.plan.getCurrentProcedure()->getName(), "App: RWY 27L XXIN");
}

TEST_F(Approach, LowOverTheDestinationComeTheWarningAndOnceTheReminder) {
  PlannedFlight flight;
  flight.chart = chart.getChart();
  flight.plan.setPreLandingReminder(L"Gear");
  flight.plan.addProcedure(flight.plan.createDirectTo(chart.find("XXIN")));
  // All calls share one flight, so what an earlier call has triggered still holds in the later
  // ones. Only the messages are cleared.
  const auto told = [&](double metresAway, double feetAbove, double knots = 80) {
    flight.messages.all.clear();
    flight.aircraft = {offsetBy({}, 10000, 7000 - metresAway), 0, (60 + feetAbove) * feet, knots};
    flight.update();
    return flight.messages.getText();
  };
  const std::wstring reminder = L"!\n!\n!\n          Gear          \n!\n!\n!";
  EXPECT_EQ(told(9000, 600), L"");
  // Heights are cut to tens towards zero: 599 gives 590, and -15 gives -10.
  EXPECT_EQ(told(9000, 599), L"Altitude Warning:\n590 ft above dest.");
  EXPECT_EQ(told(9000, -15), L"Altitude Warning:\n-10 ft above dest.");
  // At 10 knots there is no warning at the same height.
  EXPECT_EQ(told(9000, 599, 10), L"");
  // The reminder needs less than 1500 ft and a distance limit between 3650 and 3750 m. It comes
  // once, and going out to 3750 m arms it again.
  EXPECT_EQ(told(3650, 1500), L"");
  EXPECT_EQ(told(3650, 1499), reminder);
  EXPECT_EQ(told(3000, 1000), L"");
  EXPECT_EQ(told(3750, 1000), L"");
  EXPECT_EQ(told(3000, 1000), reminder);
}
