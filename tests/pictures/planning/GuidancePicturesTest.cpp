/*
 * Flies a simulated aircraft over a practice chart and checks, in drawn pictures and readout
 * texts, what the flight plan makes the instruments show. place() reports a position and updates
 * the plan, addLeg() lengthens the plan, and read(), isLit() and readMarker() then look at
 * readouts, lamps and compass, which share one context with the plan. The order matters: a new
 * position is followed by an Update, and a lengthened plan by a new calculation of its course
 * list. Route profile and approach preview are measured against distances on the chart. The last
 * test edits an aircraft in a running app and watches its airspeed arc.
 */
#include "chart/elements/AirportElement.h"
#include "gui/draw/Drawer2D.h"
#include "panels/dials/Compass.h"
#include "panels/readouts/ReadoutType.h"
#include "panels/readouts/WarningLamp.h"
#include "panels/readouts/WarningType.h"
#include "planning/procedures/ApproachPreview.h"
#include "procedures/ProcedureManager.h"
#include "support/FlyingApp.h"
#include "support/PanelFixture.h"
#include "support/PlannedFlight.h"
#include "support/Terrain.h"
#include "support/TestChart.h"
#include "terrain/TerrainManager.h"

namespace {

constexpr int magenta = 0xFF50FF, white = 0xFFFFFF, green = 0x00FF00, yellow = 0xFFFF00;

// The practice region's chart. It is created before the plan, which needs it to the end.
struct Region {
  TestTerrainHost terrainHost;
  TestChart chart;
};

// Bases are built in the order named and destroyed in reverse, so the chart exists before
// PanelFixture and is still there when that goes. Region is a private base, hence the using
// declarations for the tests.
class GuidancePictures : private Region, public PanelFixture {
 protected:
  using Region::chart;
  using Region::terrainHost;

  GuidancePictures() { context.chart = chart.getChart(); }

  void place(double east, double north, double heading) {
    SimulatedAircraft{offsetBy({}, east, north), heading, 1000, 120}.report(sensor);
    plan.Update();
  }
  void addLeg(const char* name) {
    plan.addProcedure(plan.createDirectTo(chart.find(name)));
    // The added leg is reached as the current one, so this must come before the next line goes
    // back to the first leg.
    plan.getCurrentProcedure()->settings.checkCourse = true;
    plan.setCurrentProcedure(0);
    plan.calculateCourseList();
  }
  std::wstring read(const char* name) {
    // The name must be in the list, since the found entry is used unchecked. A type without a
    // value at the moment reads as n/A.
    return std::ranges::find(getReadoutTypes(), name, &ReadoutType::name)->value(context).value_or(L"n/A");
  }
  bool isLit(const char* name, int colour) {
    WarningLamp lamp(&context, *std::ranges::find(getWarningTypes(), name, &WarningType::name));
    // middleOf gives NaN where no pixel has the colour, which here means that the lamp does not
    // show it.
    return !std::isnan(middleOf(*show(lamp, {0, 0, 200, 200}), {0, 0, 200, 200}, colour).X);
  }
  // (300, 190) is the middle of the compass: (100 + 500) / 2 and (50 + 330) / 2. The angle counts
  // from the top, negative to the left, and is NaN without a marker.
  double readMarker() { return directionOf(*show(compass, {100, 50, 500, 330}), {300, 190}, 110, magenta); }

  ProcedureManager& plan = context.getProcedureManager();
  Compass compass{&context};
};

}  // namespace

TEST_F(GuidancePictures, TheInstrumentsLeadAlongThePlanWhileThereIsAPosition) {
  // 10 miles south of the first fix, which lies 2 km east and 6 km south.
  place(2000, -24520, 0);
  addLeg("MIDSO");
  addLeg("XCV");
  // The fix is 24520 - 6000 = 18520 m away. These are 10 nautical miles, which take 5 minutes at
  // 120 knots.
  EXPECT_EQ(std::tuple(read("NEXTWPT"), read("DISTANCE"), read("ETE")),
            std::tuple(L"MIDSO", L"10", L"00:05:00"));
  EXPECT_TRUE(isLit("COURSE", green));
  // White here means that the leg does not check its altitude yet.
  EXPECT_TRUE(isLit("ALTITUDE", white));

  ProcedureSettings& settings = plan.getCurrentProcedure()->settings;
  settings.checkAltitude = settings.checkGroundSpeed = true;
  place(1000, -16000, 30);
  // The fix is now 1000 m to the east and 10000 m to the north: atan(0.1) is 5.7°, rounded to 6°,
  // and 10050 m are 5.4 miles, rounded to 5.
  EXPECT_EQ(std::tuple(read("BEARING"), read("DISTANCE")), std::tuple(L"6°", L"5"));
  EXPECT_NEAR(readMarker(), 5.7 - 30, 1);
  EXPECT_TRUE(isLit("COURSE", yellow));
  EXPECT_TRUE(isLit("ALTITUDE", green) && isLit("SPEED", green));

  // At 100 m before the first fix the plan has already moved on to the second.
  place(2000, -6100, 0);
  EXPECT_EQ(read("NEXTWPT"), L"XCV");

  // The plan keeps its legs and loses just the position, so guidance must vanish instead of
  // standing still at its last values.
  sensor.records.erase(ISensorData::POSITION);
  plan.Update();
  for (const char* name : {"BEARING", "DISTANCE", "ETE", "ETA"}) EXPECT_EQ(read(name), L"n/A") << name;
  EXPECT_TRUE(std::isnan(readMarker()));
  EXPECT_TRUE(isLit("COURSE", white));
}

TEST_F(GuidancePictures, TheRouteProfileHoldsTheHillsOfTheLatestPlan) {
  copyPracticeTerrain(chart.setup.terrainFolder);
  chart.setup.terrainHost = &terrainHost;
  chart.reload();
  // The constructor took the chart before the reload, so the context has to get it again.
  context.chart = chart.getChart();
  // Over the sea to a fix, and then over Mount Corvay, 15 km east and 23.8 km north, and 3900 feet high.
  place(15000, -3600, 0);
  addLeg("MIDSO");
  // The first plan goes at once, and no profile of it may turn up later in place of the one for
  // the new route.
  plan.deleteAllProcedures();
  addLeg("XCV");
  plan.addProcedure(plan.createDirectTo(offsetBy({}, 14750, 36400)));
  plan.getCurrentProcedure()->setLocationAltitude(1600);
  plan.setCurrentProcedure(0);
  // The last leg was added without addLeg(), so its course has to be calculated here.
  plan.calculateCourseList();
  EXPECT_FALSE(plan.getSideProfile());
  // The profile is not there directly after the calculation; it comes while the terrain manager is
  // being updated.
  ASSERT_TRUE(updateTerrainUntil(*chart->getTerrainManager(), [&] { return plan.getSideProfile(); }));

  const SideProfile& profile = *plan.getSideProfile();
  ASSERT_EQ(profile.getCount(), 512u);
  EXPECT_NEAR(profile.courseLengthMetres, 40000, 30);
  EXPECT_NEAR(profile.highest, 3900 * 0.3048, 40);
  // The summit is 23.8 + 3.6 = 27.4 km along a course of 40 km, which falls on sample 350 of 0 to
  // 511.
  EXPECT_NEAR(std::ranges::max_element(profile.heights) - profile.heights.begin(), 27.4 / 40 * 511, 3);
  // The plan stays at 1000 m up to the fix at 10008 m and then climbs evenly to 1600 m at the end.
  // Sample 319 lies at 24970 m, halfway up the climb.
  EXPECT_NEAR(profile.plannedAltitudes[319], 1300, 2);
  ASSERT_EQ(profile.targetMarkers.size(), 1u);
  EXPECT_NEAR(profile.targetMarkers.front().distanceMetres, 10008, 5);
  ASSERT_EQ(profile.altitudeMarkers.size(), 2u);
  // Samples are 40000 / 511 = 78.3 m apart, so 128 is the first one beyond the fix, at 10020 m.
  EXPECT_EQ(profile.altitudeMarkers.front().sample, 128);
  EXPECT_EQ(profile.altitudeMarkers.back().altitudeMetres, 1600);

  // Drawn 512 pixels wide, the texture has one column for each sample, so the summit stands at
  // column 350. Blue shining through elsewhere shows that nothing is painted there.
  const auto picture = drawFrame(context.device.get(), 0xFF0000FF, [&] {
    context.getDrawer()->draw(plan.getSideTexture(), {0, 0, 512, 256});
  });
  EXPECT_NE(pixel(*picture, 350, 15), 0x0000FF);
  EXPECT_TRUE(shows(*picture, {{200, 15, 0x0000FF}, {20, 250, 0x0000FF}}));

  // A changed plan must not keep the picture of the old route.
  plan.deleteCurrentProcedure();
  EXPECT_FALSE(plan.getSideProfile() || plan.getSideTexture());
}

TEST_F(GuidancePictures, ThePreviewPointsAtTheThresholdAndShowsWhereTheAircraftIs) {
  const auto& airport = *elementAs<AirportElement>(chart->getChartElement(chart.find("XXIN")));
  const auto draw = [&](bool firstEnd) {
    return drawFrame(context.device.get(), 0xFF000080, [&] {
      drawApproachPreview(context, airport, airport.runways[0], firstEnd, {200, 40, 600, 440});
    });
  };
  // The runway takes 70 percent of the width, and the arrow 80 pixels before it.
  EXPECT_NEAR(paintedArea(*draw(true), 0x000080).LowerRightCorner.X, 400 - 140 - 20, 10);
  // Seen from the other end it is mirrored: half of the runway's 280 pixels reaches to 540, and
  // the arrow begins 20 pixels further out.
  EXPECT_NEAR(paintedArea(*draw(false), 0x000080).UpperLeftCorner.X, 400 + 140 + 20, 10);
  // Before a runway to the north it must not reach the buttons below.
  const auto& selkie = *elementAs<AirportElement>(chart->getChartElement(chart.find("XXSK")));
  const auto northwards = drawFrame(context.device.get(), 0xFF000080, [&] {
    drawApproachPreview(context, selkie, selkie.runways[0], true, getSketchPlace({200, 40, 600, 440}));
  });
  EXPECT_NEAR(paintedArea(*northwards, 0x000080).LowerRightCorner.Y, 430, 10);

  // At the scale found below, 20 km would be 2000 pixels, far outside the sketch, so the aircraft
  // is held near its lower edge.
  place(10000, 7000 - 20000, 0);
  EXPECT_LT(middleOf(*draw(true), {300, 260, 500, 480}, white).getDistanceFrom({400, 440 - 57}), 8);
  // 700 m are 70 pixels, thus 10 m to a pixel, and the aircraft stands at its true place.
  place(10000, 7000 - 700, 0);
  EXPECT_LT(middleOf(*draw(true), {300, 260, 500, 480}, white).getDistanceFrom({400, 240 + 70}), 8);
}

TEST(AirspeedArcs, AreThoseOfTheCurrentAircraftAsSoonAsItsWindowIsClosed) {
  FlyingApp app(createWindowDevice(800, 480), "FactoryIndex = 9");
  const auto findGreenArc = [&] { return middleOf(*app.look(), {0, 0, 800, 480}, 0x007D32); };
  const auto slowDown = [&] {
    for (irr::gui::IGUIEditBox* box : findAll<irr::gui::IGUIEditBox>(app->getRoot()))
      if (std::wstring_view(box->getText()) == L"120") box->setText(L"70");  // Vno
  };
  app.runFrame();
  const irr::core::vector2df standard = findGreenArc();
  app->setUp({L"Aircraft", L"Edit", slowDown, L"Ok", L"OK"});
  // A lower limit shortens the green arc and so shifts its middle. Were the arc missing, the
  // distance would be NaN and the comparison would fail too.
  EXPECT_GT(findGreenArc().getDistanceFrom(standard), 50);
}
