/*
 * Checks which altitude a leg without one of its own aims at as the aircraft climbs, descends and
 * moves on to the next leg. The fixture puts one leg in the plan while the aircraft stands, lays
 * out the plan, and then flies step by step at given altitudes, reading the target from the
 * guidance after each update. Whether an autopilot is expected decides if the target follows the
 * aircraft in small steps or holds within a wide band. Altitudes are passed in feet but kept in
 * metres.
 */
#include <gtest/gtest.h>

#include <set>

#include "procedures/kinds/FinalApproach.h"
#include "procedures/kinds/HoldingProcedure.h"
#include "procedures/kinds/InterceptProcedure.h"
#include "support/PlannedFlight.h"
#include "support/TestChart.h"

namespace {

constexpr double feet = 0.3048, apron = 1640 * feet;
constexpr ChartPosition fix{0, 0.4};

struct Kind {
  const char* name;
  std::function<FlightPlan::Leg(const ProcedureManager&)> create;
};
const Kind kinds[] = {
    {"direct", [](const ProcedureManager& plan) { return plan.createDirectTo(fix); }},
    {"holding",
     [](const ProcedureManager&) {
       return std::make_unique<HoldingProcedure>(ProcedureLocation::at(fix), HoldingProcedure::Pattern{90},
                                                 nullptr);
     }},
    {"intercept",
     [](const ProcedureManager&) {
       return std::make_unique<InterceptProcedure>(ProcedureLocation::at(fix), InterceptProcedure::Line{90},
                                                   nullptr);
     }},
};

// Leaves out the altitudes, so that two tracks compare equal when a leg has changed in height
// alone.
std::vector<std::pair<double, double>> getTrack(const IProcedure& leg) {
  std::vector<std::pair<double, double>> track;
  for (const CourseElement& point : leg.getCourseList())
    track.emplace_back(point.position.longitude, point.position.latitude);
  return track;
}

// The aircraft stands on the apron when the plan is laid out.
class LevelLeg : public testing::Test, public PlannedFlight {
 protected:
  // Removes the earlier legs first, so a test can call this in a loop and the new leg has index 0.
  void begin(FlightPlan::Leg leg) {
    aircraft.altitude = apron;
    aircraft.knots = 0;
    plan.deleteAllProcedures();
    plan.addProcedure(std::move(leg));
  }
  // The autopilot is announced before update(), so that this update already counts with it.
  void flyAt(double altitudeFeet) {
    aircraft.altitude = altitudeFeet * feet;
    aircraft.knots = 80;
    if (hasAutopilot) plan.expectAutopilot();
    update();
  }
  // Dereferences the guidance unchecked, so an update that yields guidance must come first.
  double getTarget() { return getGuidance()->targetAltitudeFeet; }

  bool hasAutopilot = false;
};

}  // namespace

TEST_F(LevelLeg, RisesWithTheAircraftInStepsOnItsTrack) {
  for (const Kind& kind : kinds) {
    SCOPED_TRACE(kind.name);
    begin(kind.create(plan));
    layOut();
    update();
    const auto track = getTrack(*plan.getCurrentProcedure());
    std::set<double> targets;
    // These are 3261 altitudes one foot apart. Fewer than 140 targets means that a target lasts
    // for more than 23 of them on average, while the aircraft is never more than 26 feet above it.
    for (int altitude = 1640; altitude <= 4900; ++altitude) {
      flyAt(altitude);
      targets.insert(getTarget());
      ASSERT_LE(getGuidance()->altitudeDeviationFeet, 26);
    }
    EXPECT_LT(targets.size(), 140u);
    EXPECT_EQ(getTrack(*plan.getCurrentProcedure()), track);
  }
}

TEST_F(LevelLeg, StandsStillWhileTheAircraftIsNear) {
  hasAutopilot = true;
  // Each pair holds an altitude and the distance within which the target stands still: 500 feet at
  // 4900, but 1000 at 10000.
  for (const auto& [altitude, near] : {std::pair(4900, 500), {10000, 1000}, {-1000, 500}}) {
    SCOPED_TRACE(altitude);
    begin(kinds[0].create(plan));
    layOut();
    flyAt(altitude);
    // Swings between both edges of the band, for 4900 between 4405 and 5395 feet. The step to 4395
    // afterwards is 505 feet off and moves the target.
    for (int i = 0; i < 100; ++i) flyAt(altitude + (i % 2 ? near - 5 : 5 - near));
    EXPECT_NEAR(getTarget(), altitude, 0.1);
    flyAt(altitude - near - 5);
    EXPECT_NEAR(getTarget(), altitude - near - 5, 0.1);
  }
}

TEST_F(LevelLeg, TheNextOneStaysAtItsAltitude) {
  hasAutopilot = true;
  begin(kinds[0].create(plan));
  plan.addProcedure(plan.createDirectTo({0, 0.6}));
  layOut();
  flyAt(4900);
  aircraft.position = fix;
  // At the fix the plan goes on to the second leg. That leg keeps 4900 feet instead of taking
  // 5300, hence the deviation of 400, positive above the target.
  flyAt(5300);
  ASSERT_EQ(plan.getCurrentIndex(), 1);
  flyAt(5300);
  EXPECT_NEAR(getTarget(), 4900, 0.1);
  EXPECT_NEAR(getGuidance()->altitudeDeviationFeet, 400, 0.1);
}

TEST_F(LevelLeg, StaysAtItsAltitudeWhenOnlyOtherLegsChange) {
  begin(kinds[0].create(plan));
  layOut();
  flyAt(4900);
  hasAutopilot = true;
  // Both altitudes are less than 500 feet from 4900, so a new target could come only from the
  // changes to the plan.
  for (const double altitude : {4700, 4500}) {
    flyAt(altitude);
    plan.addProcedureBeforeOther(plan.createDirectTo({0, 0.6}), nullptr);
    plan.calculateCourseList();
    flyAt(altitude);
    EXPECT_NEAR(getTarget(), 4900, 0.1);
  }
  // Choosing the leg anew and laying it out lets it take the present altitude, although 4500 is
  // still within the band.
  plan.setCurrentProcedure(0);
  layOut();
  flyAt(4500);
  EXPECT_NEAR(getTarget(), 4500, 0.1);
}

TEST_F(LevelLeg, PassesItsAltitudeOnAndApproachesKeepTheirGlidePath) {
  TestChart practice;
  chart = practice.getChart();
  begin(kinds[0].create(plan));
  for (const Kind& kind : kinds) plan.addProcedure(kind.create(plan));
  const FinalApproachFix finalFix{FinalApproachFix::Relative{5, 270}, 2500 * feet};
  for (int i = 0; i < 2; ++i)
    plan.addProcedure(std::make_unique<FinalApproach>(chart, ApproachRunway{practice.find("XXIN"), 1, false},
                                                      finalFix, nullptr));
  layOut();
  const auto getAltitudes = [&](int leg) {
    std::vector<double> altitudes;
    for (const CourseElement& point : plan.getProcedures().at(leg)->getCourseList())
      altitudes.push_back(point.altitudeMetres);
    return altitudes;
  };
  // Legs 0 to 3 have no altitude of their own, 4 and 5 are the approaches. Their altitudes from
  // the apron are kept for comparison.
  const std::vector<double> final = getAltitudes(4), next = getAltitudes(5);

  flyAt(4900);
  for (int leg = 0; leg < 4; ++leg)
    for (const double altitude : getAltitudes(leg)) ASSERT_NEAR(altitude, 4900 * feet, 0.01) << leg;
  const std::vector<double> higher = getAltitudes(4);
  EXPECT_NEAR(higher.front(), 4900 * feet, 0.01);
  // Equal sizes are needed before the last five points of both lists are compared.
  ASSERT_EQ(higher.size(), final.size());
  constexpr int pointsOfFinal = 5;
  EXPECT_TRUE(std::equal(final.end() - pointsOfFinal, final.end(), higher.end() - pointsOfFinal));
  EXPECT_EQ(getAltitudes(5), next);

  // Once the approach is the current leg, neither a climb to 9000 feet nor a minute of level
  // flight changes its altitudes.
  plan.setCurrentProcedure(4);
  plan.calculateCourseList();
  const std::vector<double> flown = getAltitudes(4);
  flyAt(9000);
  EXPECT_EQ(getAltitudes(4), flown);
  plan.Update(getSecs() + 60);
  EXPECT_EQ(getAltitudes(4), flown) << "the aircraft has levelled off";
  // The practice chart ends with this test, so the pointer is cleared first.
  chart = nullptr;
}

TEST_F(LevelLeg, WithAnAltitudeOfItsOwnStaysThere) {
  for (const Kind& kind : kinds) {
    begin(kind.create(plan));
    plan.getCurrentProcedure()->setLocationAltitude(3000 * feet);
    layOut();
    flyAt(9000);
    EXPECT_NEAR(plan.getCurrentProcedure()->getCourseList().back().altitudeMetres, 3000 * feet, 0.1);
  }
}
