// A map under the pilot's finger. It fills the right half of the page: its middle is the point 600, 240, and
// a degree has 640 pixels.
#include <gtest/gtest.h>

#include "chart/elements/AirspaceElement.h"
#include "chart/elements/WaypointElement.h"
#include "support/Elements.h"
#include "support/MapApp.h"

namespace {

struct WorkedMap : testing::Test, MapApp {
  // The first map is worked with; the second waits on page 1 for the tests that turn the page or
  // apply options to all maps. The box, x = 472 to 568 and y = 144 to 208, holds both fixes.
  WorkedMap() {
    fixes[0].Ident = "NEAR";
    fixes[0].position = {-0.1, 0.1};  // 536, 176
    fixes[1].Ident = "FAR";
    fixes[1].position = {-0.15, 0.1};
    setChart({&fixes[0], &fixes[1], &airspace});
    loadMaps({"ViewPortSX = 0.5", "Page = 1"});
  }
  // Whether the map shows the position at that point.
  testing::AssertionResult isAt(ChartPosition position, float x, float y) {
    // toPanel() counts from the map's corner, which is at 400, 40 on the screen.
    const irr::core::vector2df place = getView().toPanel(position) + irr::core::vector2df(400, 40);
    if (place.getDistanceFrom({x, y}) < 0.6f) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "it is at " << place.X << ", " << place.Y;
  }
  // Holds still for just over a second, which makes it a long tap.
  void rest(int x, int y) {
    finger.press(x, y);
    runFrame();
    runFrame(1.01);
    finger.lift();
    runFrame();
  }
  // Sends one touch point to the panels; the id keeps two fingers apart. The test moves finger,
  // the pointer, along with the first of them.
  void touch(unsigned id, int x, int y, irr::ETOUCH_INPUT_EVENT kind) {
    panels.processEvent(engine::touchEvent({id, x, y, kind}));
  }
  // Plans two legs: north to the point 600, 112, and then west to 472, 112.
  void planTwoLegs() {
    plan.addProcedure(plan.createDirectTo(ChartPosition{0, 0.2}));
    plan.addProcedure(plan.createDirectTo(ChartPosition{-0.2, 0.2}));
    plan.setCurrentProcedure(0);
    plan.calculateCourseList();
    runFrame();
  }
  ChartPosition getEnd(int leg) { return plan.getProcedures()[leg]->getLocationPosition(); }
  irr::gui::IGUICheckBox* getCheckBox(const wchar_t* text) {
    return static_cast<irr::gui::IGUICheckBox*>(find(text));
  }
  // A check box takes a tap only near its box.
  void toggle(const wchar_t* text) {
    const irr::core::recti place = find(text)->getAbsolutePosition();
    tap(place.UpperLeftCorner.X + 8, place.getCenter().Y);
  }

  // What the pilot finds to the right of that caption.
  irr::gui::IGUIElement* findBeside(const wchar_t* caption) {
    const irr::core::recti place = find(caption)->getAbsolutePosition();
    return device->getGUIEnvironment()->getRootGUIElement()->getElementFromPoint(
        {place.LowerRightCorner.X + 10, place.getCenter().Y});
  }

  WaypointElement fixes[2];
  AirspaceElement airspace = createBoxAirspace(-0.2, 0.15, -0.05, 0.05);
  // The tests divide by it and so see zooms as factors, such as 1.5 for one step.
  const double firstZoom = 480 / 83396.20525904474;
};

TEST_F(WorkedMap, ADragKeepsTheGroundUnderTheFingerAndCenterComesBack) {
  finger.press(500, 300);
  finger.move(560, 250);
  runFrame();
  EXPECT_TRUE(isAt({0, 0}, 660, 190));
  finger.lift();
  runFrame();
  runFrame(1);
  EXPECT_TRUE(isAt({0, 0}, 660, 190));
  EXPECT_NE(panels.getInterestingPoint(), nullptr);

  click(L"Center");
  // The map glides back: after 0.15 s it is halfway, with 30 and 25 of the 60 and 50 pixels left,
  // and after 0.35 s it has arrived.
  runFrame(0.15);
  EXPECT_TRUE(isAt({0, 0}, 630, 215));
  runFrame(0.2);
  EXPECT_TRUE(isAt({0, 0}, 600, 240));
}

TEST_F(WorkedMap, LeftAloneItGoesWithTheAircraftAgain) {
  drag(500, 300, 560, 300);
  // The map waits 5 seconds after the last touch: at 4.9 the button is still there, at 5.1 it is
  // gone. The 60 pixels of the drag remain, so the aircraft keeps its place at 660.
  runFrame(4.9);
  EXPECT_TRUE(find(L"Center"));
  runFrame(0.2);
  EXPECT_FALSE(find(L"Center"));
  EXPECT_EQ(panels.getInterestingPoint(), nullptr);
  fly({0.3, 0});
  runFrame();
  EXPECT_TRUE(isAt({0.3, 0}, 660, 240));
}

TEST_F(WorkedMap, WhileItFollowsTheAircraftStaysInThePanel) {
  drag(500, 300, 560, 300);
  runFrame(5.1);
  for (int i = 0; i < 5; ++i) tap(770, 60);
  EXPECT_TRUE(isAt({0, 0}, 660, 240));

  // 300 pixels more put the aircraft at 960, beyond the panel's edge at 800. Once the map follows
  // again it can't keep such an offset and goes back to the middle.
  drag(450, 300, 750, 300);
  EXPECT_TRUE(isAt({0, 0}, 960, 240)) << "while he looks around";
  runFrame(5.1);
  EXPECT_TRUE(isAt({0, 0}, 600, 240));
}

TEST_F(WorkedMap, AFlingGlidesOutAndAFastOneNoFartherThanTheLimit) {
  finger.press(500, 300);
  runFrame();
  finger.move(500, 100);
  finger.lift();
  runFrame(0.1);  // 2000 pixels a second; 619.7 is the most
  for (int frame = 0; frame < 120; ++frame) runFrame(0.01);
  // 200 pixels come from the finger itself, 309.4 from the glide, which 1.2 s of frames let run
  // out.
  EXPECT_TRUE(isAt({0, 0}, 600, 240 - 200 - 309.4));
}

TEST_F(WorkedMap, TheFirstTapBringsTheButtonsAndTheNextCentres) {
  tap(100, 200);
  EXPECT_FALSE(find(L"Center")) << "beside the map";
  // This is NEAR's place, -0.1, 0.1. The first tap leaves it where it is, the second brings it to
  // the middle.
  tap(536, 176);
  runFrame(0.5);
  EXPECT_TRUE(find(L"Center") && isAt({0, 0}, 600, 240));
  tap(536, 176);
  runFrame(0.5);
  EXPECT_TRUE(isAt({-0.1, 0.1}, 600, 240));
}

TEST_F(WorkedMap, TheStripAndTheButtonsZoomUpToTheLimits) {
  drag(770, 340, 770, 140);
  EXPECT_NEAR(getView().getZoom() / firstZoom, std::sqrt(7.5), 1e-6);
  EXPECT_EQ(squares->drawings, 2) << "not while the finger is down";
  for (int i = 0; i < 15; ++i) tap(770, 60);
  // A step is a factor of 1.5, so a zoom stopped by the limit is less than one step short of 1.25.
  // The lower limit, 0.00125, is approached likewise.
  EXPECT_GT(getView().getZoom(), 1.25 / 1.5);
  EXPECT_LE(getView().getZoom(), 1.25);
  tap(500, 300);
  for (int i = 0; i < 20; ++i) click(L"-");
  EXPECT_GE(getView().getZoom(), 0.00125);
  EXPECT_LT(getView().getZoom(), 0.00125 * 1.5);
}

// The left half of the screen has the map, so the message would stand on the strip's lower end.
TEST_F(WorkedMap, AMessageStandsBesideTheStripAndTheButtons) {
  loadMaps({"ViewPortTX = 0.5"});
  panels.getMessages().setMessage(this, "fuel", IMessages::MC_RED, -1);
  const auto isSeen = [&](int left, int right) {
    const auto picture = drawFrame(device.get(), 0xFF40465B, [&] {
      panels.Render();
      panels.RenderAfterGUI();
    });
    return !std::isnan(middleOf(*picture, {left, 40, right, 440}, 0xFF0000).X);
  };
  EXPECT_TRUE(isSeen(400, 800) && !isSeen(0, 400));
  tap(200, 300);
  ASSERT_TRUE(find(L"Center"));
  EXPECT_TRUE(isSeen(400, 800) && !isSeen(0, 400));
}

TEST_F(WorkedMap, TwoFingersZoomUnlessTheyStartAtOnePoint) {
  // From 100 to 200 pixels apart gives one step of 1.5. From one point there is no distance to
  // compare with, and the zoom must stay; this round comes first, so the next still starts at
  // firstZoom.
  for (const int apart : {0, 100}) {
    touch(0, 500, 300, irr::ETIE_PRESSED_DOWN);
    finger.press(500, 300);
    runFrame();
    touch(1, 500 + apart, 300, irr::ETIE_PRESSED_DOWN);
    touch(0, 450, 300, irr::ETIE_MOVED);
    touch(1, 650, 300, irr::ETIE_MOVED);
    finger.move(450, 300);
    runFrame(1.5);
    finger.lift();
    runFrame();
    touch(0, 450, 300, irr::ETIE_LEFT_UP);
    touch(1, 650, 300, irr::ETIE_LEFT_UP);
    EXPECT_NEAR(getView().getZoom() / firstZoom, apart ? 1.5 : 1, 1e-6);
    EXPECT_TRUE(isAt({0, 0}, 600, 240));
    EXPECT_FALSE(find(L"Close")) << "no long tap";
  }
}

TEST_F(WorkedMap, TheCrossListsWhatLiesUnderItAndAsksOnlyWhenSomethingHasChanged) {
  tap(500, 300);
  EXPECT_FALSE(find(L"Info") || find(L"Next"));
  // Moves the map by 64, 64, which brings NEAR and the box around it under the cross at 600, 240.
  drag(536, 276, 600, 340);
  ASSERT_TRUE(find(L"Info") && find(L"Next"));
  EXPECT_EQ(squares->selectedIndex, 0);
  EXPECT_TRUE(shows(*look(), {{600, 228, 0x7CF000}}, 30));

  const int judged = squares->judged;
  click(L"Next");
  // A mark that shows whether the fix is selected again: it stays during the airspace's turn and
  // goes when the list's first box is tapped.
  squares->selectedIndex = -1;
  runFrame();
  EXPECT_EQ(squares->selectedIndex, -1) << "the airspace's turn";
  tap(630, 100);  // the first box of the list
  EXPECT_EQ(squares->selectedIndex, 0);
  EXPECT_EQ(squares->judged, judged);

  // Now NEAR has index 1 and the airspace is gone. With one thing left under the cross there is no
  // Next.
  setChart({&fixes[1], &fixes[0]});
  runFrame();
  EXPECT_EQ(squares->selectedIndex, 1);
  EXPECT_FALSE(find(L"Next"));
}

TEST_F(WorkedMap, TheCrossListsAnAirspaceWhoseEdgesAreFarOffWhileOneIsInView) {
  const AirspaceElement around = createBoxAirspace(-0.8, 0.8, 0.8, -0.8);
  setChart({&around});
  tap(500, 300);
  EXPECT_FALSE(find(L"Info"));
  // The edges are 512 pixels off, and the map reaches 200 from its middle. Three steps of 1.5
  // bring them to 152; two would leave them at 227.
  for (int i = 0; i < 3; ++i) click(L"-");
  EXPECT_TRUE(find(L"Info"));
}

TEST_F(WorkedMap, ALongTapListsWhatIsNearAndFliesThere) {
  planTwoLegs();
  rest(530, 176);
  ASSERT_TRUE(find(L" NEAR") && find(L" FAR"));
  EXPECT_LT(find(L" NEAR")->getAbsolutePosition().getCenter().Y,
            find(L" FAR")->getAbsolutePosition().getCenter().Y);
  EXPECT_FALSE(find(L"Center"));
  look();
  // The cell 70 pixels left of Insert Fix, in the row of the tapped point. That point is itself 70
  // pixels west of the middle, hence the -70 / 640 below.
  tap(find(L"Insert\nFix")->getAbsolutePosition().getCenter().X - 70,
      find(L" Selected Position")->getAbsolutePosition().LowerRightCorner.Y);
  ASSERT_EQ(plan.getProcedureCount(), 3);
  EXPECT_EQ(plan.getCurrentIndex(), 1) << "at once, not where the way is shortest";
  EXPECT_NEAR(getEnd(1).longitude, -70 / 640.0, 1e-6);
  EXPECT_FALSE(plan.getCurrentProcedure()->getCourseList().empty());
  EXPECT_FALSE(find(L"Close"));
}

TEST_F(WorkedMap, AFixThatIsInsertedBesideANameIsThatElement) {
  using Row = std::pair<const wchar_t*, std::optional<int>>;
  // Index 0 is NEAR in the chart; a bare position belongs to no element.
  for (const auto& [name, element] : {Row(L" NEAR", 0), Row(L" Selected Position", std::nullopt)}) {
    plan.deleteAllProcedures();
    rest(530, 176);
    tap(find(L"Insert\nFix")->getAbsolutePosition().getCenter().X,
        find(name)->getAbsolutePosition().LowerRightCorner.Y);
    ASSERT_EQ(plan.getProcedureCount(), 1);
    EXPECT_EQ(plan.getCurrentProcedure()->getLocationChartIndex(), element);
    EXPECT_FALSE(plan.getCurrentProcedure()->getCourseList().empty());
  }
}

TEST_F(WorkedMap, ALongTapInTrackUpMeansTheTurnedPlaceAndAPageTurnClosesItsList) {
  fly({0, 0}, 90);
  tap(420, 420);
  rest(600, 180);
  // East is up and the aircraft at 600, 340, so 160 pixels above it are 0.25 degrees east. The
  // latitude may round to minus zero, hence two spellings.
  EXPECT_TRUE(find(L" 0.25000°E 0.00000°N") || find(L" 0.25000°E -0.00000°N"));
  panels.hideAllPanelGUI();
  EXPECT_TRUE(find(L"Close"));
  panels.nextPage();
  EXPECT_FALSE(find(L"Close"));
}

TEST_F(WorkedMap, ADraggedLegSnapsToAFix) {
  planTwoLegs();
  finger.press(603, 170);
  // The finger grabs the first leg 3 pixels beside its line and lets go 8 pixels from NEAR, which
  // lies at 536, 176.
  finger.move(543, 180);
  look();
  finger.lift();
  runFrame();
  ASSERT_EQ(plan.getProcedureCount(), 3);
  EXPECT_EQ(plan.getProcedures()[0]->getLocationChartIndex(), 0);
  EXPECT_TRUE(isAt({0, 0}, 600, 240));
}

TEST_F(WorkedMap, ATapOnALegOrBesideItsKnobOnlyBringsTheButtons) {
  planTwoLegs();
  for (const int y : {170, 118}) {
    tap(605, y);
    EXPECT_TRUE(find(L"Center"));
    ASSERT_EQ(plan.getProcedureCount(), 2);
    EXPECT_EQ(getEnd(0).longitude, 0);
    // Hides the buttons so that the second round sees them come anew.
    maps[0]->OnHideGUI();
  }
}

TEST_F(WorkedMap, AKnobIsMovedOrThrownAwayButNotDroppedOutside) {
  planTwoLegs();
  drag(472, 112, 472, 304);
  EXPECT_NEAR(getEnd(1).latitude, -0.1, 1e-6);
  // 200 is left of the map, which begins at 400, so the knob stays where it was. The corner at
  // 780, 420 takes a knob out of the plan.
  drag(472, 304, 200, 304);
  EXPECT_NEAR(getEnd(1).longitude, -0.2, 1e-6);
  drag(600, 112, 780, 420);
  ASSERT_EQ(plan.getProcedureCount(), 1);
  EXPECT_NEAR(getEnd(0).latitude, -0.1, 1e-6);
}

TEST_F(WorkedMap, WithTheLockClosedAFingerOnALegOnlyMovesTheMap) {
  planTwoLegs();
  tap(470, 420);  // beside the compass, where no message covers it
  EXPECT_EQ(messages.getText(), L"Leg/Procedure dragging disabled");
  drag(600, 112, 640, 112);
  EXPECT_EQ(getEnd(0).longitude, 0);
  EXPECT_TRUE(isAt({0, 0}, 640, 240));
}

TEST_F(WorkedMap, ADragEndsWhenItsLegLeavesThePlan) {
  planTwoLegs();
  finger.press(600, 112);
  finger.move(650, 112);
  runFrame();
  // The leg under the finger vanishes. The second leg is now the first, and lifting the finger
  // mustn't move its end to 650, 112.
  plan.deleteCurrentProcedure();
  runFrame();
  finger.lift();
  runFrame();
  ASSERT_EQ(plan.getProcedureCount(), 1);
  EXPECT_EQ(getEnd(0).longitude, -0.2);
}

TEST_F(WorkedMap, OptionsSurviveARestartForThisMapOrForAll) {
  for (const bool isForAll : {false, true}) {
    tap(500, 300);
    click(L"Options");
    EXPECT_TRUE(find(L"Low obstacles"));
    toggle(L"Terrain, obstacles");
    EXPECT_FALSE(find(L"Low obstacles"));
    toggle(L"Terrain, obstacles");
    // The second round changes nothing but the text size, so the other values must have lasted
    // from the first. The size grows by 0.1 a round, to 1.1 and then 1.2.
    if (!isForAll) {
      toggle(L"Heliports");
      toggle(L"High IFR");
      findBeside(L"Airspaces below [ft]")->setText(L"4500");
      findBeside(L"Traffic within [ft]")->setText(L"1500");
      auto* charts = findAll<irr::gui::IGUIComboBox>(device->getGUIEnvironment()->getRootGUIElement()).at(0);
      charts->setSelected(1);
      EXPECT_STREQ(charts->getItem(1), L"Low IFR");
    }
    click(L"+");
    look();
    click(isForAll ? L"Apply to all" : L"Ok");
    EXPECT_TRUE(messages.all[maps[0]].text.starts_with(L"Changes successfully saved"));
    reload();
    EXPECT_TRUE(maps[0]->getSettings().layers.heliports);
    EXPECT_TRUE(maps[0]->getSettings().layers.highIFR);
    EXPECT_EQ(maps[0]->getSettings().airspacesBelowFeet, 4500);
    EXPECT_EQ(maps[0]->getSettings().trafficFilterFeet, 1500);
    EXPECT_EQ(maps[0]->getSettings().rasterKind, IArea::IFR_LOW);
    EXPECT_FLOAT_EQ(maps[0]->getSettings().textSize, isForAll ? 1.2f : 1.1f);
    EXPECT_EQ(maps[1]->getSettings() == maps[0]->getSettings(), isForAll);
  }
}

TEST_F(WorkedMap, OptionsThatCannotBeSavedHoldAndThePilotIsTold) {
  std::filesystem::remove_all(home / "data");
  // A plain file in the folder's place makes saving fail whatever rights the user has.
  writeFile(home / "data", "no folder");
  tap(500, 300);
  click(L"Options");
  toggle(L"Heliports");
  click(L"Ok");
  EXPECT_TRUE(maps[0]->getSettings().layers.heliports);
  EXPECT_TRUE(messages.getText().starts_with(L"The changes could not be saved"));
}

TEST_F(WorkedMap, CreateOffersTheCrossOrTheAircraftAndNoPositionThatIsUnknown) {
  // 64 pixels to the right put the cross over -0.1 degrees.
  drag(500, 300, 564, 300);
  click(L"Create");
  look();
  EXPECT_TRUE(find(L"Position:\n-0.1000° E\n0.0000° N"));
  fly({359.8, 0});  // as receivers tell the west
  toggle(L"current aircraft's position");
  EXPECT_TRUE(find(L"Position:\n-0.2000° E\n0.0000° N"));
  toggle(L"marked position");
  sensor.records.erase(ISensorData::POSITION);
  // The aircraft can still be chosen without a position, but then Create is disabled.
  toggle(L"current aircraft's position");
  EXPECT_FALSE(getCheckBox(L"marked position")->isChecked());
  EXPECT_TRUE(find(L"Position:\nn/A\nn/A"));
  EXPECT_FALSE(find(L"Create")->isEnabled());
  click(L"Close");
  EXPECT_FALSE(find(L"Create at:"));
}

}  // namespace
