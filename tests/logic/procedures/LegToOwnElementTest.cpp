#include <gtest/gtest.h>

#include "chart/IChart.h"
#include "chart/elements/AirportElement.h"
#include "core/ini/IniFile.h"
#include "core/math/Geodesy.h"
#include "procedures/ProcedureManager.h"
#include "procedures/kinds/FinalApproach.h"
#include "procedures/kinds/HoldingProcedure.h"
#include "procedures/kinds/InterceptProcedure.h"
#include "procedures/kinds/TrafficPatternApproach.h"
#include "support/Devices.h"
#include "support/FlyingApp.h"
#include "support/TempFolder.h"

namespace {

constexpr double feet = 0.3048;
constexpr int own = -1;

AirportElement createStrip(const char* name, ChartPosition position, int elevationFeet, int direction) {
  AirportElement strip;
  strip.Ident = name;
  strip.position = position;
  strip.elevationFeet = elevationFeet;
  Runway& runway = strip.runways.emplace_back();
  runway.direction = direction;
  runway.lengthFeet = 2600;
  return strip;
}

// The whole application, over the practice region, with an airstrip of the pilot's own.
class LegToOwnElement : public testing::Test {
 protected:
  LegToOwnElement() {
    app.fly({0, 0}, 1500);
    chart->addCustomChartElement(before);
  }
  void change() {
    IniFile form;
    after.writeToIni(form);
    ASSERT_TRUE(chart->setCustomChartElementFromIni(form, own));
  }
  // All kinds of legs, made for the strip as the chart has it now.
  std::vector<FlightPlan::Leg> createLegs(const AirportElement& strip) {
    const double course = strip.runways[0].direction;
    const FinalApproachFix fix{FinalApproachFix::Relative{5, course}, (*strip.elevationFeet + 2500) * feet};
    const TrafficPatternApproach::Pattern pattern{true, (*strip.elevationFeet + 1000) * feet};
    const auto place = ProcedureLocation::of(chart, own);
    const ApproachRunway runway{own, 0, true};
    std::vector<FlightPlan::Leg> legs;
    legs.push_back(plan.createDirectTo(own));
    legs.push_back(std::make_unique<HoldingProcedure>(place, HoldingProcedure::Pattern{90}, nullptr));
    legs.push_back(std::make_unique<InterceptProcedure>(place, InterceptProcedure::Line{90}, nullptr));
    legs.push_back(std::make_unique<FinalApproach>(chart, runway, fix, nullptr));
    legs.push_back(std::make_unique<TrafficPatternApproach>(chart, runway, fix, pattern, nullptr));
    return legs;
  }
  // The legs of the plan must be those that a pilot would make anew for the changed strip.
  void expectNewPlace() {
    ASSERT_EQ(plan.getProcedureCount(), 5);
    const std::vector<FlightPlan::Leg> fresh = createLegs(after);
    CourseElement start{{0, 0}, 1500, 0};
    for (int i = 0; i < 5; ++i) {
      const IProcedure& leg = *plan.getProcedures()[i];
      EXPECT_EQ(leg.getName(), fresh[i]->getName());
      EXPECT_LT(calcDistance(leg.getLocationPosition(), after.position), 0.2) << leg.getName();
      fresh[i]->settings = leg.settings;
      const CourseList expected = fresh[i]->tryCourseList(start);
      ASSERT_EQ(leg.getCourseList().size(), expected.size()) << leg.getName();
      for (std::size_t point = 0; point < expected.size(); ++point) {
        const CourseElement& there = leg.getCourseList()[point];
        ASSERT_LT(calcDistance(there.position, expected[point].position), 10)
            << leg.getName() << ' ' << point;
        ASSERT_NEAR(there.altitudeMetres, expected[point].altitudeMetres, 1) << leg.getName() << ' ' << point;
      }
      start = expected.back();
    }
  }

  const AirportElement before = createStrip("HOME", FlyingApp::at(0, 13), 0, 0),
                       after = createStrip("HOMX", FlyingApp::at(30, -8), 1200, 70);
  FlyingApp app{createNullDevice(1280, 720), "FactoryIndex = 12"};
  IChart* chart = app->getChart();
  ProcedureManager& plan = app->getProcedureManager();
};

}  // namespace

TEST_F(LegToOwnElement, FollowsItToItsNewPlaceAlsoInSavedPlans) {
  for (FlightPlan::Leg& leg : createLegs(before)) plan.addProcedure(std::move(leg));
  plan.setCurrentProcedure(0);
  plan.calculateCourseList();
  EXPECT_NEAR(*plan.getCurrentProcedure()->getLength(), 7, 0.1);
  plan.insertFlightPlan("Trip");
  change();
  // The root of 30² + 8² kilometres, and the turn towards it.
  EXPECT_NEAR(*plan.getCurrentProcedure()->getLength(), 31.05 / 1.852, 0.6);
  expectNewPlace();

  plan.getSavedFlightPlans() = IniFile(app.home / "data/fpl.ini");
  plan.deleteAllProcedures();
  plan.retrieveFlightPlan("Trip");
  expectNewPlace();
}

TEST_F(LegToOwnElement, StaysOnItsPathWhenOnlyTheNameChanges) {
  std::vector<FlightPlan::Leg> legs = createLegs(before);
  plan.addProcedure(std::move(legs[3]));
  plan.calculateCourseList();
  const ChartPosition start = *plan.getCurrentProcedure()->getStartPosition();
  app.fly({0, 0.01}, 1500);
  IniFile form;
  createStrip("HOMY", before.position, 0, 0).writeToIni(form);
  ASSERT_TRUE(chart->setCustomChartElementFromIni(form, own));
  EXPECT_TRUE(plan.getCurrentProcedure()->getName().ends_with("HOMY"));
  EXPECT_EQ(plan.getCurrentProcedure()->getStartPosition()->latitude, start.latitude);
}

TEST_F(LegToOwnElement, StaysWhereItLedOnceThatIsRemoved) {
  // The chart has a heliport that is as near.
  chart->addCustomChartElement(createStrip("NEXT", FlyingApp::at(0, 10), 0, 0));
  for (FlightPlan::Leg& leg : createLegs(before)) plan.addProcedure(std::move(leg));
  plan.insertFlightPlan("Trip");
  ASSERT_TRUE(chart->deleteCustomChartElement(own));
  const std::string saved = readFile(app.home / "data/fpl.ini");
  change();  // of the neighbour, which has taken over the index
  EXPECT_TRUE(readFile(app.home / "data/fpl.ini") == saved);
  for (int time = 0; time < 2; ++time) {  // also after it was saved again
    plan.retrieveFlightPlan("Trip");
    ASSERT_EQ(plan.getProcedureCount(), 5);
    for (const auto& leg : plan.getProcedures()) {
      EXPECT_EQ(leg->getLocationType(), IProcedure::FREE_POSITION) << leg->getName();
      EXPECT_LT(calcDistance(leg->getLocationPosition(), before.position), 0.2) << leg->getName();
      EXPECT_EQ(leg->getCourseList().empty(), leg->getType() == IProcedure::APPROACH) << leg->getName();
    }
    plan.insertFlightPlan("Trip");
  }
}

TEST_F(LegToOwnElement, OnlyFollowsItFromItsOwnPlace) {
  struct Case {
    const char *longitude, *latitude;  // as stored
    ChartPosition strip;
    bool isSame;
  };
  // Older plans have six digits.
  for (const auto& [longitude, latitude, strip, isSame] :
       {Case{"123.456", "4e-05", {123.45649, 0.000044}, true}, Case{"-180", "60", {179.99951, 60}, true},
        Case{"123.456", "0", {123.457, 0}, false}, Case{"8.5", "50", {8.5, 50.04}, false}}) {
    IniFile form;
    createStrip("HOME", strip, 0, 0).writeToIni(form);
    ASSERT_TRUE(chart->setCustomChartElementFromIni(form, own));
    plan.getSavedFlightPlans() = IniFile();
    plan.getSavedFlightPlans().setFromString(
        std::string("[Trip]\ncnt = 1\nproc[0].name = Direct\nproc[0].loctype = 2\nproc[0].ownType = 7\n") +
        "proc[0].locpos.longitude = " + longitude + "\nproc[0].locpos.latitude = " + latitude + "\n");
    const std::string saved = plan.getSavedFlightPlans().toString();
    change();
    EXPECT_EQ(plan.getSavedFlightPlans().toString() != saved, isSame) << longitude << ' ' << latitude;
    plan.retrieveFlightPlan("Trip");
    EXPECT_EQ(plan.isProcedureTarget(own), isSame) << longitude << ' ' << latitude;
  }
}
