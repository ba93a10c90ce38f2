/*
 * Plans legs through the whole user interface, from the direct-to window to the finished course,
 * once on a wide and once on a tall screen. Each test gives the cockpit a list of captions to tap
 * and functions to call, and play() works through them in order. Afterwards the test reads the
 * procedure manager and compares names, positions, directions and altitudes with values worked out
 * from the chart's geometry. Positions are offsets in metres, east and then north, from latitude
 * and longitude 0.
 */
#include <gtest/gtest.h>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "gui/windows/NumberEditBox.h"
#include "procedures/ProcedureManager.h"
#include "support/Cockpit.h"
#include "support/Devices.h"
#include "support/Elements.h"
#include "support/Finger.h"
#include "support/PlannedFlight.h"

namespace {

using Names = std::vector<std::string>;

class NewProcedure : public testing::TestWithParam<irr::core::dimension2du> {
 protected:
  ProcedureManager& plan() { return cockpit->getProcedureManager(); }
  // Needs a current procedure. The reference belongs to that procedure, so fetch it again after
  // the plan has changed.
  const CourseList& path() { return plan().getCurrentProcedure()->getCourseList(); }
  Names getNames() {
    Names names;
    for (const auto& leg : plan().getProcedures()) names.push_back(leg->getName());
    return names;
  }
  Cockpit::Step search(const wchar_t* name) {
    // The step keeps the bare pointer until it runs, so pass string literals or text that lives as
    // long.
    return [=, this] { cockpit->type(name); };
  }
  Cockpit::Step retype(const wchar_t* oldText, const wchar_t* text) {
    return [=, this] { cockpit->retype(oldText, text); };
  }
  Cockpit::Step see(const wchar_t* words) {
    return [=, this] { EXPECT_TRUE(cockpit->shows(words)) << std::wstring(words); };
  }
  // Presses a button of the number box for the approach's length (0) or altitude (1).
  Cockpit::Step press(int box, irr::gui::IGUIButton* (NumberEditBox::*button)() const) {
    // The box is looked up by its order in the GUI tree at the moment of the tap, because the
    // window doesn't exist yet when the step is made.
    return [=, this] { tap(device.get(), (findAll<NumberEditBox>(cockpit->getRoot()).at(box)->*button)()); };
  }

  // The order matters: the cockpit uses the home and the device, so it is made last and destroyed
  // first. It is optional so that a test can end it and start another one on the same home.
  Cockpit::Home home;
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice(GetParam().Width, GetParam().Height);
  std::optional<Cockpit> cockpit{std::in_place, device.get(), home};
};

INSTANTIATE_TEST_SUITE_P(Screens, NewProcedure,
                         testing::Values(irr::core::dimension2du(1280, 720),
                                         irr::core::dimension2du(480, 800)));

}  // namespace

// The course offered first is the one from 0, 0 to the beacon: atan(15.4 / 6.4) is about 67
// degrees. It becomes 90, and the leg grows from 2 to 3 miles. Coming in eastwards with left turns
// puts the outbound leg to the north, and it ends 3 miles west of the beacon.
TEST_P(NewProcedure, AHoldingIsSetUpAtAFix) {
  // The beacon lies 15.4 km east and 6.4 km north.
  cockpit->play({L"direct", search(L"XCV"), L"Holding", L"Next", see(L"Holding: XCV|"), L"Left Turns",
                 L"Left Turns", retype(L"67", L"90"), retype(L"2", L"3"), L"Help", L"Add Directly"});
  EXPECT_EQ(cockpit->manualPage, "Holdings.hti");
  EXPECT_EQ(getNames(), Names{"Holding: XCV"});
  // At 120 knots and 2.5 degrees a second a turn is 2830 m wide.
  const ChartPosition outboundEnd = offsetBy({}, 15400 - 3 * 1852, 6400 + 2830);
  // Counted from the end, because the length of the entry before it depends on where the aircraft
  // comes from.
  EXPECT_LT(calcDistance(path()[path().size() - 17].position, outboundEnd), 10);
  EXPECT_TRUE(plan().getCurrentProcedure()->settings.checkCourse);
}

TEST_P(NewProcedure, TheSecondTapOfADoubleTapOnNextAddsNoLegThatNobodyHasSeen) {
  int taps = 0;
  const Cockpit::Step addDirectly = [&] {
    // Counts how often the step is run, which tells whether a tap was dropped and had to be
    // repeated.
    ++taps;
    tap(device.get(), findByText(cockpit->getRoot(), L"Add Directly"));
  };
  cockpit->play({L"direct", search(L"XCV"), L"Holding", L"Next", addDirectly});
  EXPECT_GT(taps, 1);  // the cockpit taps again when a tap is dropped
  EXPECT_EQ(getNames(), Names{"Holding: XCV"});
}

TEST_P(NewProcedure, AQuickTapOnARowOfANewPageCounts) {
  int taps = 0;
  const Cockpit::Step markLeftPattern = [&] {
    ++taps;
    const auto profiles = findAll<irr::gui::IGUIListBox>(cockpit->getRoot()).back()->getAbsolutePosition();
    // 2.5 row heights below the upper edge is the middle of the third row. The last list in the
    // tree is the one on the new page.
    tap(device.get(), profiles.getCenter().X,
        profiles.UpperLeftCorner.Y + int(2.5 * cockpit->getRecommendedButtonHeight()));
  };
  cockpit->play({L"direct", search(L"XXIN"), L"RWY 09R Approach", L"Next", markLeftPattern, see(L"|1|"),
                 L"Add Directly"});
  // A dropped tap would have been repeated, so a count of 1 means that the first one took effect.
  EXPECT_EQ(taps, 1);
}

TEST_P(NewProcedure, AHoldingRightHereNeedsAPosition) {
  cockpit->hasFix = false;
  // 123.7 must appear as 123, so the fraction is cut off and not rounded.
  cockpit->aircraft = {{0.1, 0.1}, 123.7};
  cockpit->play({L"direct", search(L""), L"Hold here", L"Next", see(L"position isn't known"), L"Ok",
                 [&] { cockpit->hasFix = true; }, L"Next", see(L"123|"), L"Insert"});
  EXPECT_EQ(getNames(), Names{"Holding at: User Position"});
  EXPECT_LT(calcDistance(path().front().position, {0.1, 0.1}), 1);
}

// Rates are measured from the airport's 60 feet and shown in tens: (2600 - 60) / 5 = 508 gives
// 510. A new length keeps the rate, so 4 miles need 60 + 4 * 508 = 2092, shown as 2100. A new
// altitude keeps the length: (1100 - 60) / 4 = 260. At length 0 there is no rate, but the old one
// must return with the length.
TEST_P(NewProcedure, AnApproachKeepsItsRateOrItsAltitude) {
  // The airport lies at 60 feet.
  cockpit->play({L"direct", search(L"XXIN"), L"RWY 27L Approach", L"Next", see(L"App: RWY 27L XXIN|"),
                 see(L"5100|"), see(L"500 ft/NM"), L"5NM Final", see(L"2600|"), see(L"510 ft/NM"),
                 press(0, &NumberEditBox::getLargeDecrementButton), see(L"2600|"), see(L"Rate: n/A"),
                 press(0, &NumberEditBox::getLargeIncrementButton),
                 press(0, &NumberEditBox::getDecrementButton), see(L"2100|"),
                 press(1, &NumberEditBox::getLargeDecrementButton), see(L"260 ft/NM"), L"Add Directly"});
  ASSERT_EQ(getNames(), Names{"App: RWY 27L XXIN"});
  // Runway 27L is landed on westwards, so its threshold is at the eastern end and the final
  // approach lies further east.
  const ChartPosition threshold = offsetBy({}, 10000 + 3300 * 0.3048, 6750);
  EXPECT_LT(calcDistance(path().back().position, threshold), 5);
  // The course ends 75 feet above the airport.
  EXPECT_NEAR(path().back().altitudeMetres, (60 + 75) * 0.3048, 0.01);
  const CourseElement& fix = path()[path().size() - 5];
  EXPECT_LT(calcDistance(fix.position, offsetBy(threshold, 4 * 1852, 0)), 5);
  EXPECT_NEAR(fix.altitudeMetres, 1100 * 0.3048, 0.01);
}

TEST_P(NewProcedure, ATrafficPatternLiesOnTheChosenSide) {
  for (const bool isLeft : {true, false}) {
    cockpit->play({L"direct", search(L"XXIN"), L"RWY 09R Approach", L"Next",
                   isLeft ? L"Left Traffic Pattern" : L"Right Traffic Pattern", L"Add Directly"});
    // Landing on runway 09R is eastwards, so downwind is flown at 270. Left of the landing
    // direction is north, where the latitude is greater than the runway's.
    const auto isDownwind = [](const CourseElement& point) { return headingDiff(point.direction, 270) < 1; };
    const auto downwind = std::ranges::find_if(path(), isDownwind);
    ASSERT_NE(downwind, path().end());
    EXPECT_EQ(downwind->position.latitude > offsetBy({}, 0, 6750).latitude, isLeft);
    // Otherwise the second round would find the first round's legs in the plan.
    plan().deleteAllProcedures();
  }
}

// The smallest angle allowed is 25 degrees: 24.9 brings up a message and 25 passes. The name has
// the rounded course 73, while the path keeps 73.2. Coming in along radial 90 means flying towards
// the fix from the east, hence 270.
TEST_P(NewProcedure, AnInterceptJoinsAnAirwayOrARadial) {
  cockpit->aircraft.position = offsetBy({}, 0, 20000);
  cockpit->play({L"direct", search(L"XCV"), L"Intercept Airway/Radial", L"Next", see(L"Intercept: XCV|"),
                 see(L"J7 (Course 253)|V1 (Course 227)|V1 (Course 73)|V3 (Course 128)|"), L"V1 (Course 73)",
                 retype(L"45", L"24.9"), L"Add Directly", see(L">= 25°"), L"Ok", retype(L"24.9", L"25"),
                 L"Add Directly"});
  EXPECT_NEAR(path().back().direction, 73.2, 0.1);
  cockpit->play({L"direct", search(L"FINAL"), L"Intercept Airway/Radial", L"Next", L"Insert",
                 see(L"You need to specify an airway."),
                 [&] { pressKey(device.get(), irr::KEY_BROWSER_BACK); },  // closes the box alone
                 L"Radial", retype(L"0", L"90"), L"from: come to the fix along it", L"Add Directly"});
  EXPECT_NEAR(path().back().direction, 270, 0.1);
  EXPECT_EQ(getNames(), (Names{"Intercept: XCV 73 (to)", "Intercept: FINAL 90 (from)"}));
}

TEST_P(NewProcedure, GoingBackAndTurningTheScreenLeaveThePlanAsItWas) {
  // The number of elements before and after shows whether a closed window has left anything behind
  // in the GUI tree.
  const std::size_t elements = findAll<irr::gui::IGUIElement>(cockpit->getRoot()).size();
  cockpit->play({L"direct", search(L"XXBR"), L"RWY 07 Approach", L"Next", L"Back", L"Next",
                 [&] { pressKey(device.get(), irr::KEY_BROWSER_BACK); }, see(L"NRST"), L"Back"});
  EXPECT_EQ(findAll<irr::gui::IGUIElement>(cockpit->getRoot()).size(), elements);
  // The approach chosen before the screen turns must survive it, although nothing has reached the
  // plan by then.
  cockpit->play({L"direct", search(L"XXBR"), L"RWY 25 Approach", L"Next", [&] { cockpit->turnScreen(); },
                 [&] { EXPECT_EQ(getNames(), Names{}); }, search(L""), L"Next", L"Insert"});
  EXPECT_EQ(getNames(), Names{"App: RWY 25 XXBR"});
}

TEST_P(NewProcedure, APlanOfAllKindsLoadsWithTheSameCoursesAfterARestart) {
  cockpit->play({L"direct",
                 search(L"MIDSO"),
                 L"Next",
                 L"direct",
                 search(L"GANET"),
                 L"Intercept Airway/Radial",
                 L"Next",
                 L"Add Directly",
                 L"direct",
                 search(L"XCV"),
                 L"Holding",
                 L"Next",
                 L"Add Directly",
                 L"direct",
                 search(L"XXIN"),
                 L"RWY 09R Approach",
                 L"Next",
                 L"Right Traffic Pattern",
                 L"Add Directly",
                 L"direct",
                 search(L"XXSK"),
                 L"RWY 20 Approach",
                 L"Next",
                 L"Add Directly",
                 L"proc",
                 L"1  Direct: MIDSO",
                 L"Fly",
                 L"Saved plans",
                 L"Save as",
                 retype(L"", L"Tür [1]"),
                 L"Ok"});
  // Names and courses are copied here, because the cockpit that owns the originals is destroyed
  // below.
  const Names names = getNames();
  ASSERT_EQ(names.size(), 5u);
  std::vector<CourseList> paths;
  for (const auto& leg : plan().getProcedures()) paths.push_back(leg->getCourseList());

  // The saved plan can reach the second cockpit only through the files in the home folder. The
  // plan's name has brackets, which also mark sections in ini files, and a letter beyond ASCII.
  cockpit.reset();
  cockpit.emplace(device.get(), home);
  cockpit->play({L"proc", L"Saved plans", L"Tür [1]", L"Load", see(L"5  App: RWY 20 XXSK")});
  ASSERT_EQ(getNames(), names);
  for (std::size_t leg = 0; leg < paths.size(); ++leg) {
    const CourseList& loaded = plan().getProcedures()[leg]->getCourseList();
    // Sizes are compared first, since the loop below uses one index for both lists.
    ASSERT_EQ(loaded.size(), paths[leg].size()) << names[leg];
    ASSERT_FALSE(loaded.empty()) << names[leg];
    for (std::size_t i = 0; i < loaded.size(); ++i) {
      EXPECT_LT(calcDistance(loaded[i].position, paths[leg][i].position), 1) << names[leg];
      EXPECT_NEAR(loaded[i].altitudeMetres, paths[leg][i].altitudeMetres, 0.1) << names[leg];
    }
  }
}
