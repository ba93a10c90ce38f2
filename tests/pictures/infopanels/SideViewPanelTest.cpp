/*
 * Runs the app on an 800 x 480 window, flies it along a fixed plan and checks what the side view
 * shows and how it reacts to touches. The profile is worked out over several frames, so the
 * fixture runs frames until it and its airspace search are finished. A test that changes the plan
 * has to wait again before it looks at the picture. x is the distance along the course, spread
 * over the 800 pixels, and getY() turns an altitude into a line. The last test has an app of its
 * own, with a map above the side view.
 */
#include "panels/PanelManager.h"
#include "procedures/ProcedureManager.h"
#include "sensors/data/Attitude_Data.h"
#include "support/Devices.h"
#include "support/FlyingApp.h"
#include "support/Pictures.h"

namespace {

using irr::video::IImage;
using irr::video::SColor;

// Due north, at 1500 m: over the sea, through the control zone, over Mount Corvay (1189 m) in the middle, and
// out to sea again. The second leg ends at three quarters, at 1000 m. The panel's ceiling is 1800 m.
class SideViewPanelTest : public testing::Test {
 protected:
  SideViewPanelTest() {
    // Places are in kilometres. The course is 47.6 km long, so its legs end at x = 400, 600 and
    // 800.
    app.fly(FlyingApp::at(15, 0), 1500);
    app.addLeg(FlyingApp::at(15, 23.8));
    app.addLeg(FlyingApp::at(15, 35.7), 1000);
    app.addLeg(FlyingApp::at(15, 47.6));
    waitForProfile();
  }
  // A function of its own because ASSERT_TRUE cannot be used in a constructor. There is no profile
  // at all in the first frames, hence the test for null.
  void waitForProfile() {
    ASSERT_TRUE(waitUntil([&] {
      app.runFrame();
      return plan.getSideProfile() && plan.getSideProfile()->isAirspaceSearchFinished();
    }));
  }
  // 0 m lies at the bottom and the ceiling at y = 0. With the bottom at 480, 1500 of 1800 m give
  // 480 / 6 = 80. Tests in which the ceiling changes must pass the new one.
  int getY(double metres, double ceiling = 1800) const {
    return int(std::lround(bottom * (1 - metres / ceiling)));
  }
  // Legs count from 0, so 1 is the leg that ends at 1000 m. Empty when the leg has no altitude; a
  // leg that does not exist throws.
  std::optional<double> getAltitude(int leg) { return plan.getProcedures().at(leg)->getLocationAltitude(); }
  // `meanwhile` runs with the finger still down, after one frame at the new place. Equal start and
  // end make a tap.
  void drag(
      int fromX, int fromY, int toX, int toY, const std::function<void()>& meanwhile = [] {}) {
    finger.press(fromX, fromY);
    finger.move(toX, toY);
    app.runFrame();
    meanwhile();
    finger.lift();
    app.runFrame();
  }
  static bool isGround(const IImage& image, int x, int y) {
    // Sky and sea are bluish: their blue is at least 10 above their red.
    return image.getPixel(x, y).getBlue() < image.getPixel(x, y).getRed() + 10;
  }
  static bool isCourse(const IImage& image, int x, int y) {
    // The line may lie one pixel higher because of rounding, so both lines are tried.
    return shows(image, {{x, y, 0xFF50FF}}, 24) || shows(image, {{x, y - 1, 0xFF50FF}}, 24);
  }

  // Has to come first: the members below are all taken from it.
  FlyingApp app{createWindowDevice(800, 480), "FactoryIndex = 16", FlyingApp::WITH_TERRAIN};
  ProcedureManager& plan = app->getProcedureManager();
  const int bottom = app->getPanelManager().getArea().bottom;
  Finger finger{app.device.get()};
};

}  // namespace

TEST_F(SideViewPanelTest, ShowsGroundAirspacesCourseAndAircraftWhereTheyAre) {
  // A quarter of the course, so the aircraft stands at x = 200.
  app.fly(FlyingApp::at(15, 11.9), 1300);
  const auto level = app.look();
  // At x = 400 the mountain reaches 1189 m, between the two altitudes looked at. At x = 700 there
  // is sea, which is no ground even at 30 m.
  EXPECT_TRUE(isGround(*level, 400, getY(1130)));
  EXPECT_FALSE(isGround(*level, 400, getY(1230)) || isGround(*level, 700, getY(30)));
  EXPECT_TRUE(isCourse(*level, 300, getY(1500)) && isCourse(*level, 700, getY(1000)));
  // The control zone is tinted magenta from 2 to 12 km, up to 762 m.
  EXPECT_GT(level->getPixel(60, getY(600)).getRed(), level->getPixel(260, getY(900)).getRed() + 40);
  // Above the control zone lies a yellow airspace.
  EXPECT_GT(level->getPixel(60, getY(730)).getBlue(), level->getPixel(60, getY(795)).getBlue() + 40);
  EXPECT_TRUE(shows(*level, {{195, getY(1300), 0xFFFFFF}, {222, getY(1300) + 1, 0xFFFFFF}}, 8));

  app.sensor->put(Attitude_Data(Matrix3x3({0, 0.866, -0.5}, {0, 0.5, 0.866})));
  EXPECT_TRUE(shows(*app.look(), {{220, getY(1300) - 10, 0xFFFFFF}}, 8)) << "the nose is 30 degrees up";
}

TEST_F(SideViewPanelTest, AFigureOfTheScaleStandsBesideTheAircraft) {
  const auto isWritten = [&](int fromX, int toX) {
    const int y = getY(5000 * 0.3048);
    // middleOf() gives NaN when no pixel in the field has the colour. The field is a strip just
    // above the line of 5000 feet, 1524 m.
    return !std::isnan(middleOf(*app.look(), {fromX, y - 7, toX, y - 4}, 0xFFFFFF).X);
  };
  EXPECT_TRUE(isWritten(46, 66)) << "\"5k ft\" begins behind the aircraft's nose";
  // At 11.9 km the aircraft is out of the way, and the figure is back at the left edge.
  app.fly(FlyingApp::at(15, 11.9), 1500);
  EXPECT_TRUE(isWritten(10, 44) && !isWritten(46, 66));
}

TEST_F(SideViewPanelTest, TheCeilingRisesAboveThePlan) {
  app.addLeg(FlyingApp::at(15, 60), 3000);
  waitForProfile();
  // The ceiling lies 300 m above the highest altitude: 1800 for 1500, and now 3300 for 3000. The
  // course has grown to 60 km, so x = 200 is at 15 km, still on the first leg.
  EXPECT_TRUE(isCourse(*app.look(), 200, getY(1500, 3300)));
}

TEST_F(SideViewPanelTest, OnARoundTripTheAircraftStaysOnTheWayOut) {
  app.addLeg(FlyingApp::at(15.3, 0));
  waitForProfile();
  // 0.5 km beside the way out but just 0.23 km beside the way back, so the nearer leg would be the
  // wrong one. On the way out 5 of 95.2 km are x = 42, and the symbol begins a little left of
  // that; on the way back it would be near 758.
  app.fly(FlyingApp::at(15.5, 5), 1300);
  EXPECT_TRUE(shows(*app.look(), {{36, getY(1300), 0xF1F1F1}}, 8));
}

TEST_F(SideViewPanelTest, GroundWithoutDataIsMarked) {
  // Makes the course 800 km long, so one pixel is one kilometre.
  app.addLeg(FlyingApp::at(15, 800));
  waitForProfile();
  const auto picture = app.look();
  constexpr int end = 222;  // of the tiles, in pixels and kilometres
  const auto isMarked = [&](int x) { return bool(shows(*picture, {{x, bottom - 2, 0xFFB000}}, 8)); };
  for (int x = 0; x < end - 2; ++x) EXPECT_FALSE(isMarked(x)) << x;
  for (int x = end + 2; x < 800; ++x) EXPECT_TRUE(isMarked(x)) << x;
}

TEST_F(SideViewPanelTest, AHandleAtTheTopPushesItsTargetsNameAside) {
  app.addLeg("XXIN");
  app.addLeg(FlyingApp::at(15, 0));
  plan.getProcedures().at(3)->setLocationAltitude(9000);
  // The altitude was set on the leg itself, so the course has to be calculated again before a new
  // profile can show it.
  plan.calculateCourseList();
  waitForProfile();
  const SideProfile& profile = *plan.getSideProfile();
  const int x = int(profile.targetMarkers.front().distanceMetres / profile.courseLengthMetres * 800);
  const auto picture = app.look();
  const auto isWritten = [&](int fromX, int toX) {
    return !std::isnan(middleOf(*picture, {fromX, 2, toX, 14}, 0xFFFFFF).X);
  };
  // The handle takes the 15 pixels on both sides of its target, and the name must stand farther
  // out, but within 80.
  EXPECT_FALSE(isWritten(x - 15, x + 15));
  EXPECT_TRUE(isWritten(x - 80, x + 80));
}

TEST_F(SideViewPanelTest, AHandleSetsItsLegsAltitudeAndDraggedAsideTakesItAway) {
  drag(600, getY(1000), 601, getY(1000) + 1);
  EXPECT_EQ(getAltitude(1), 1000) << "a trembling tap changes nothing";
  // The finger ends at 707 m, about 2320 feet, and the leg gets 2250 feet, 686 m: altitudes are
  // set in steps. Until the finger is lifted the old altitude stays.
  drag(600, getY(1000), 610, getY(707), [&] { EXPECT_EQ(getAltitude(1), 1000); });
  EXPECT_DOUBLE_EQ(getAltitude(1).value(), 2250 * 0.3048);
  waitForProfile();
  EXPECT_TRUE(isCourse(*app.look(), 700, getY(686)));
  drag(600, getY(686), 300, getY(686));
  EXPECT_FALSE(getAltitude(1));
}

TEST_F(SideViewPanelTest, TheCourseRisesWithTheAircraftInTheSameProfile) {
  const unsigned profile = plan.getProfileSerialNumber();
  drag(600, getY(1000), 610, getY(707), [&] {
    app.fly(FlyingApp::at(15, 0), 1700);
    app.runFrame();
    EXPECT_TRUE(isCourse(*app.look(), 200, getY(1700, 2000)));
    // The ceiling has gone up to 1700 + 300 = 2000 m without a new profile, which would have ended
    // the drag.
    EXPECT_EQ(plan.getProfileSerialNumber(), profile);
  });
  // On the new scale the finger's place would mean 786 m. The altitude from before the climb is
  // kept.
  EXPECT_DOUBLE_EQ(getAltitude(1).value(), 2250 * 0.3048) << "the handle stays in the hand";
}

TEST_F(SideViewPanelTest, AHeldHandleIsLetGoWithItsProfileOrItsPageAndNoneMovesUnderTheLock) {
  PanelManager& panels = app->getPanelManager();
  drag(600, getY(1000), 600, getY(500), [&] {
    plan.deleteProcedure(plan.getProcedures()[0].get());
    plan.calculateCourseList();
    waitForProfile();
  });
  // With the first leg deleted the others move up: index 1 is now the last leg, which never had an
  // altitude, and the leg with 1000 m has index 0.
  EXPECT_FALSE(getAltitude(1));
  drag(600, getY(1000), 600, getY(500), [&] {
    panels.nextPage();
    panels.previousPage();
  });
  panels.setAccidentalChangeLock(true);
  drag(600, getY(1000), 600, getY(500));
  // Covers the last two drags as well: neither the one cut short by leaving the page nor the one
  // under the lock has changed the altitude.
  EXPECT_EQ(getAltitude(0), 1000);
}

TEST_F(SideViewPanelTest, ButtonsAndAPinchChangeTheCeiling) {
  EXPECT_FALSE(app->find(L"Center"));
  // A tap on the panel brings up its buttons, which are not there before.
  drag(100, 400, 100, 400);
  app.work({L"-"});
  // "-" raises the ceiling by half, from 1800 to 2700 m. The pinch below brings the fingers from
  // 200 to 100 pixels apart and so doubles it to 5400.
  EXPECT_TRUE(isCourse(*app.look(), 300, getY(1500, 2700)));
  using enum irr::ETOUCH_INPUT_EVENT;
  for (const engine::TouchInput touch : {engine::TouchInput{0, 100, 300, ETIE_PRESSED_DOWN},
                                         {1, 300, 300, ETIE_PRESSED_DOWN},
                                         {1, 200, 300, ETIE_MOVED}})
    app->getPanelManager().processEvent(engine::touchEvent(touch));
  EXPECT_TRUE(isCourse(*app.look(), 300, getY(1500, 5400)));
  drag(100, 400, 100, 400);
  app.work({L"Center", L"+", L"<-->"});
  EXPECT_TRUE(app->getPanelManager().getFullScreenPanel());
  app.work({L"-> <-"});
  EXPECT_TRUE(isCourse(*app.look(), 300, getY(1500)));
}

TEST(SideViewBelowAMap, MarksThePointOfInterestAndGrowsOnRequest) {
  FlyingApp app(createWindowDevice(800, 480), "FactoryIndex = 16\nViewPortSY = 0.75");
  app.fly(FlyingApp::at(-35, -30), 500);
  app.addLeg(FlyingApp::at(-35, -10));
  // The comma runs a frame and throws its result away; the condition is the second part alone.
  ASSERT_TRUE(
      waitUntil([&] { return app.runFrame(), app->getProcedureManager().getSideProfile() != nullptr; }));
  // 5 of the course's 20 km north of its start, so its mark stands at x = 200, although the point
  // lies 3 km to the side.
  const ChartPosition besideTheRoute = FlyingApp::at(-32, -25);
  app->getPanelManager().setInterestingPoint(&besideTheRoute);
  const auto isMarked = [&](int y) {
    // Green and blue are 0 both in red and in black, so the mark is found in either phase of its
    // blinking.
    return (pixel(*app.look(), 200, y) & 0xFFFF) == 0;
  };  // it blinks in red
  EXPECT_TRUE(isMarked(430) && !isMarked(290));
  app.work({[&] { tap(app.device.get(), 400, 430); }, L"->"});
  EXPECT_TRUE(isMarked(290) && !isMarked(230));
}
