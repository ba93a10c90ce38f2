/*
 * Exercises a whole flight plan: loading it from text, laying out its legs, flying it by its
 * guidance, inserting and removing legs, and saving it again. Most tests place a simulated
 * aircraft, add legs at offsets in metres from a start, and read back the guidance, the courses or
 * the order of the legs. Legs depend on each other, as one begins where the one before ends, and
 * on the position and altitude in the sensor data. The tests of saved plans write the stored text
 * themselves and look at what is loaded, counted or kept.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "procedures/ProcedureRecord.h"
#include "support/Paths.h"
#include "support/PlannedFlight.h"

namespace {

constexpr ChartPosition home{9, 49};

// Returns the lines of one leg without the section's header or its count, which the caller puts in
// front. std::to_string writes six decimals, so a place is rounded to about 0.1 m.
std::string storedLeg(int index, ChartPosition to, const std::string& altitude = "auto",
                      const std::string& kind = "Direct") {
  std::string text;
  for (const std::string& line : std::vector<std::string>{
           "name = " + kind, "loctype = 1", "locpos.longitude = " + std::to_string(to.longitude),
           "locpos.latitude = " + std::to_string(to.latitude), "targetAltitude = " + altitude,
           "targetTurnRate = 2.5", "targetGroundSpeed = 120", "positionTolerance = 100", "checkCourse = 1"})
    text += "proc[" + std::to_string(index) + "]." + line + "\n";
  return text;
}

// One degree of latitude is about 111.195 km. Rounding to whole kilometres lets the tests compare
// the order of legs as plain numbers.
std::vector<long> getNorthings(const ProcedureManager& plan) {
  std::vector<long> kilometres;
  for (const auto& leg : plan.getProcedures())
    kilometres.push_back(std::lround((leg->getLocationPosition().latitude - home.latitude) * 111.195));
  return kilometres;
}

}  // namespace

TEST(ProcedureManager, ASavedPlanIsFlownToItsEndByTheGuidanceAlone) {
  // From the second and third start, the fix 12 km to the east lies beyond longitude 0 and 180:
  // 0.05 degrees are only about 3.5 km at latitude 51 and 5.3 km at latitude 17.
  for (const ChartPosition start : {home, ChartPosition{-0.05, 51}, ChartPosition{179.95, -17}})
    for (const auto& [east, north] : {std::pair(0, 9000), {-300, -9000}, {900, 0}})
      for (const double heading : {350, 10}) {
        SCOPED_TRACE(testing::Message()
                     << start.longitude << ", first to " << east << ' ' << north << ", " << heading);
        const ChartPosition fixes[] = {offsetBy(start, east, north), offsetBy(start, 12000, 3000),
                                       offsetBy(start, -2000, 16000)};
        PlannedFlight flight("[Trip]\ncnt = 3\n" + storedLeg(0, fixes[0]) + storedLeg(1, fixes[1], "1400") +
                             storedLeg(2, fixes[2], "700"));
        flight.aircraft = {start, heading};
        // The aircraft's data is there before the plan is loaded.
        flight.update();
        flight.plan.retrieveFlightPlan("Trip");

        ASSERT_TRUE(flight.flyUntilLeg(1));
        // With north at 0 the first fix is just 900 m to the side of an aircraft heading about
        // north, too near to turn onto it closely, so a miss of up to 700 m is accepted.
        EXPECT_LT(calcDistance(flight.aircraft.position, fixes[0]), north == 0 ? 700 : 205);
        ASSERT_TRUE(flight.flyUntilLeg(2));
        EXPECT_LT(calcDistance(flight.aircraft.position, fixes[1]), 205);
        EXPECT_NEAR(flight.aircraft.altitude, 1400, 10);
        // The condition is also a check: it looks for a course warning each time it is asked,
        // until the last fix is 20 m away.
        ASSERT_TRUE(flight.flyUntil([&] {
          EXPECT_FALSE(flight.getGuidance()->courseWarning);
          return calcDistance(flight.aircraft.position, fixes[2]) < 20;
        }));
        EXPECT_NEAR(flight.aircraft.altitude, 700, 3);
        EXPECT_EQ(flight.plan.getCurrentIndex(), 2);
      }
}

// A glider turns far tighter than the path, and may go on circling first.
TEST(ProcedureManager, ADirectLegPointsToItsPlaceHoweverTheAircraftTurnsTowardsIt) {
  PlannedFlight flight;
  flight.aircraft = {home, 180};
  flight.addDirectTo(offsetBy(home, 0, 6000));
  flight.layOut();
  for (const auto& [north, heading] : {std::pair(0, 270), {200, 0}, {2000, 0}}) {
    flight.aircraft.position = offsetBy(home, 0, north);
    flight.aircraft.heading = heading;
    flight.update();
    // Angle180 lets a bearing slightly west of north count as a small negative angle and not as
    // nearly 360.
    EXPECT_NEAR(Angle180(flight.getGuidance()->bearingDegrees), 0, 0.5) << north;
    // The length is the straight distance left, for example (6000 - 2000) / 1852 = 2.16 NM,
    // without the turn that a heading of 270 would need.
    EXPECT_NEAR(flight.getGuidance()->lengthNM, (6000 - north) / 1852.0, 0.02) << north;
  }
}

TEST(ProcedureManager, EachLegStartsAsTheOneBeforeEnds) {
  PlannedFlight flight;
  flight.aircraft = {home};
  flight.addDirectTo(offsetBy(home, 20000, 0), 1500);
  flight.addDirectTo(offsetBy(home, 20000, 20000));
  flight.layOut();
  const CourseElement end = flight.plan.getProcedures()[0]->getCourseList().back();
  const CourseList& next = flight.plan.getProcedures()[1]->getCourseList();
  EXPECT_LT(calcDistance(next.front().position, end.position), 0.01);
  // The second leg starts in the direction in which the first one ends, so the turn to the north
  // belongs to the second leg's course.
  EXPECT_NEAR(next.front().direction, end.direction, 0.01);
  // The second leg has no altitude of its own and ends at the 1500 m of the first.
  EXPECT_NEAR(next.back().altitudeMetres, 1500, 1e-6);
}

TEST(ProcedureManager, WithoutAPositionOrAnAltitudeNothingGuidesUntilBothAreThere) {
  for (const auto missing : {ISensorData::POSITION, ISensorData::ALTITUDE}) {
    PlannedFlight flight;
    flight.aircraft = {home};
    flight.aircraft.report(flight.sensor);
    // Takes one value out of an otherwise full report, so each round shows that the other value
    // alone is not enough.
    flight.sensor.records.erase(missing);
    flight.addDirectTo(offsetBy(home, 0, 18520));
    flight.addDirectTo(offsetBy(home, 0, 30000));
    flight.plan.setCurrentProcedure(0);
    EXPECT_FALSE(flight.plan.calculateCourseList());
    // Legs that have no course yet must not be taken for short ones, or the plan would lose both
    // here.
    flight.plan.removeProceduresWithShortCourseLists(0.01, true);
    flight.plan.Update();
    EXPECT_EQ(flight.plan.getProcedureCount(), 2);
    EXPECT_FALSE(flight.getGuidance());

    flight.update();
    // With both values there, the leg is laid out from home: 18520 m are 10 NM.
    EXPECT_NEAR(*flight.plan.getCurrentProcedure()->getLength(), 10, 0.01);

    // The aircraft is 20 m before the first fix, but with a value missing the plan neither guides
    // nor moves on to the next leg.
    flight.aircraft.position = offsetBy(home, 0, 18500);
    flight.aircraft.report(flight.sensor);
    flight.sensor.records.erase(missing);
    flight.plan.Update();
    EXPECT_FALSE(flight.getGuidance());
    EXPECT_EQ(flight.plan.getCurrentIndex(), 0);
  }
}

TEST(ProcedureManager, ANewLegGoesWhereTheWayGrowsLeast) {
  PlannedFlight flight;
  flight.aircraft = {home};
  flight.update();
  for (const int north : {40, 60, 50, 20, 90})
    flight.plan.insertShortest(flight.plan.createDirectTo(offsetBy(home, 500, north * 1000)));
  // The leg to 50 was added after 60 but goes between 40 and 60, where it adds hardly any way.
  // Likewise 20 goes in front and 90 to the end.
  EXPECT_EQ(getNorthings(flight.plan), (std::vector<long>{20, 40, 50, 60, 90}));
  EXPECT_EQ(flight.plan.getCurrentIndex(), 0);

  // The legs to 20 and 40 are now behind the aircraft's place in the plan. So 10 goes before 50,
  // not before 20, and becomes the current leg, as the index stays 2.
  flight.plan.setCurrentProcedure(2);
  flight.plan.insertShortest(flight.plan.createDirectTo(offsetBy(home, 500, 10000)));
  // Without a position, a new leg goes to the end: 30 lands after 90.
  flight.sensor.records.clear();
  flight.plan.insertShortest(flight.plan.createDirectTo(offsetBy(home, 500, 30000)));
  EXPECT_EQ(getNorthings(flight.plan), (std::vector<long>{20, 40, 10, 50, 60, 90, 30}));
  EXPECT_EQ(flight.plan.getCurrentIndex(), 2);
}

TEST(ProcedureManager, ALegToWhereTheLastOneEndsIsRemoved) {
  PlannedFlight flight;
  flight.aircraft = {home};
  // The second leg to 20 km has no length and goes. The leg to 0 km, where the aircraft is, stays
  // as the first one.
  for (const int north : {0, 20, 20, 40}) flight.addDirectTo(offsetBy(home, 0, north * 1000));
  flight.layOut();
  flight.plan.removeProceduresWithShortCourseLists(0.01, true);
  EXPECT_EQ(getNorthings(flight.plan), (std::vector<long>{0, 20, 40}));
}

TEST(SavedFlightPlans, APlanReplacesTheOneOfItsNameAndKeepsItsPlacesExactly) {
  // The stored plan has more legs than the new one, which shows that the old second leg does not
  // survive the replacement.
  PlannedFlight flight("[Trip]\ncnt = 2\n" + storedLeg(0, home) + storedLeg(1, home));
  flight.addDirectTo({-122.1234567, 37.7654321});
  flight.plan.insertFlightPlan("Trip");
  ASSERT_TRUE(flight.plan.saveFlightPlans());
  const IniFile file(flight.savedPlansPath);
  EXPECT_EQ(file.get("Trip", "cnt"), "1");
  // Nine significant digits are written: the longitude loses its last decimal, the latitude fits
  // exactly.
  EXPECT_EQ(file.get("Trip", "proc[0].locpos.longitude"), "-122.123457");
  EXPECT_EQ(file.get("Trip", "proc[0].locpos.latitude"), "37.7654321");
  EXPECT_FALSE(file.isAvailable("Trip", "proc[1].name"));
}

TEST(SavedFlightPlans, BrokenLegsAreCountedAndTheFileStaysAsItIs) {
  // Legs 1 and 5 load. Leg 0 has an unknown kind, leg 2 a latitude above 90, leg 3 nothing but a
  // name, and leg 4 is absent: four failures. The huge count adds none beyond the last stored leg.
  PlannedFlight flight("[Trip]\ncnt = 2000000000\n" + storedLeg(0, home, "auto", "Teleport") +
                       storedLeg(1, home) + storedLeg(2, {9, 91}) + "proc[3].name = Direct\n" +
                       storedLeg(5, home));
  const std::string before = flight.plan.getSavedFlightPlans().toString();
  flight.plan.retrieveFlightPlan("Trip");
  EXPECT_EQ(flight.plan.getProcedureCount(), 2);
  EXPECT_EQ(flight.plan.getCurrentProcedure()->getName(), "Direct: User Position");
  EXPECT_EQ(flight.messages.getText(), L"Flight plan incomplete:\n4 of its legs could not be loaded.");
  // A name that isn't stored empties the plan and leaves no message behind.
  flight.plan.retrieveFlightPlan("None");
  EXPECT_EQ(flight.plan.getProcedureCount(), 0);
  EXPECT_TRUE(flight.messages.all.empty());
  EXPECT_EQ(flight.plan.getSavedFlightPlans().toString(), before);
}

TEST(SavedFlightPlans, ALegWithAWildNumberHasNoPathAndSparesTheNext) {
  for (const std::string wild :
       {"targetAltitude = 1e300", "dmedistance = 1e9", "targetGroundSpeed = 1e308"}) {
    // The wild line follows the leg's own lines, so an altitude or speed appears twice for leg 0,
    // the wild one last.
    PlannedFlight flight("[Trip]\ncnt = 2\n" + storedLeg(0, home, "auto", "Holding") + "proc[0]." + wild +
                         "\n" + storedLeg(1, offsetBy(home, 0, 18520)));
    flight.aircraft.position = home;
    flight.update();
    flight.plan.retrieveFlightPlan("Trip");
    EXPECT_FALSE(flight.getGuidance()) << wild;
    // The second leg is still laid out from home, 18520 m or 10 NM long.
    EXPECT_NEAR(flight.plan.getProcedures().at(1)->calcTotalLength(), 10, 0.1) << wild;
  }
}

TEST(SavedFlightPlans, AFileThatCouldNotBeReadIsNotSavedOver) {
  const TempFolder folder;
  // A folder under the file's name makes reading fail. It is removed before save(), so the refusal
  // comes from the failed reading and not from a blocked path.
  std::filesystem::create_directory(folder / "fpl.ini");
  const SavedFlightPlans plans(folder / "fpl.ini");
  std::filesystem::remove(folder / "fpl.ini");
  EXPECT_FALSE(plans.save());
}
