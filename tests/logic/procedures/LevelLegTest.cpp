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

std::vector<std::pair<double, double>> getTrack(const IProcedure& leg) {
  std::vector<std::pair<double, double>> track;
  for (const CourseElement& point : leg.getCourseList())
    track.emplace_back(point.position.longitude, point.position.latitude);
  return track;
}

// The aircraft stands on the apron when the plan is laid out.
class LevelLeg : public testing::Test, public PlannedFlight {
 protected:
  void begin(FlightPlan::Leg leg) {
    aircraft.altitude = apron;
    plan.deleteAllProcedures();
    plan.addProcedure(std::move(leg));
  }
  void flyAt(double altitudeFeet) {
    aircraft.altitude = altitudeFeet * feet;
    update();
  }
  double getTarget() { return getGuidance()->targetAltitudeFeet; }
};

}  // namespace

TEST_F(LevelLeg, RisesWithTheAircraftInStepsOnItsTrack) {
  for (const Kind& kind : kinds) {
    SCOPED_TRACE(kind.name);
    begin(kind.create(plan));
    layOut();
    const auto track = getTrack(*plan.getCurrentProcedure());
    std::set<double> targets;
    for (int altitude = 1640; altitude <= 4900; ++altitude) {
      flyAt(altitude);
      targets.insert(getTarget());
      ASSERT_LE(getGuidance()->altitudeDeviationFeet, 26);
    }
    EXPECT_LT(targets.size(), 140u);
    EXPECT_NEAR(getTarget(), 4900, 26);
    EXPECT_EQ(getTrack(*plan.getCurrentProcedure()), track);
  }
}

TEST_F(LevelLeg, GustsDontRaiseItAndOnlyALongSinkLowersIt) {
  begin(kinds[0].create(plan));
  layOut();
  flyAt(4900);
  for (int i = 0; i < 100; ++i) flyAt(4900 + (i % 2 ? 95 : -95));
  EXPECT_NEAR(getTarget(), 4900, 96);
  const double held = getTarget();
  for (int i = 0; i < 100; ++i) flyAt(held + (i % 2 ? 95 : -95));
  flyAt(held - 295);
  EXPECT_NEAR(getTarget(), held, 0.1);
  flyAt(held - 305);
  EXPECT_NEAR(getTarget(), held - 305, 0.1);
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
  const std::vector<double> final = getAltitudes(4), next = getAltitudes(5);

  flyAt(4900);
  for (int leg = 0; leg < 4; ++leg)
    for (const double altitude : getAltitudes(leg)) ASSERT_NEAR(altitude, 4900 * feet, 0.01) << leg;
  const std::vector<double> higher = getAltitudes(4);
  EXPECT_NEAR(higher.front(), 4900 * feet, 0.01);
  ASSERT_EQ(higher.size(), final.size());
  constexpr int pointsOfFinal = 5;
  EXPECT_TRUE(std::equal(final.end() - pointsOfFinal, final.end(), higher.end() - pointsOfFinal));
  EXPECT_EQ(getAltitudes(5), next);

  plan.setCurrentProcedure(4);
  plan.calculateCourseList();
  const std::vector<double> flown = getAltitudes(4);
  flyAt(9000);
  EXPECT_EQ(getAltitudes(4), flown);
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
