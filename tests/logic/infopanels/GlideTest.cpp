/*
 * Checks the glide figures from the raw readings to the texts on the panels. A state of optional
 * values is read from sensors, plan, chart and aircraft, and the table and the info texts are
 * computed from it alone, so most tests fill in a state by hand. A missing value has to end as n/A
 * and not as a number. The averages come from a window of samples, tested with times passed in by
 * hand.
 */
#include <gtest/gtest.h>

#include "chart/IChart.h"
#include "chart/elements/AirportElement.h"
#include "infopanels/glide/GlideState.h"
#include "infopanels/glide/GlideTexts.h"
#include "infopanels/glide/SampleWindow.h"
#include "procedures/ProcedureManager.h"
#include "support/Devices.h"
#include "support/FlyingApp.h"

namespace {

using Texts = std::vector<std::wstring>;
// One knot in metres per second.
constexpr double knot = 1852.0 / 3600;

// An aircraft ten miles before an airport that lies at 500 feet.
GlideState onFinalGlide() {
  return {.altitudeMetres = 1000,
          .groundSpeedMetresPerSecond = 100 * knot,
          .verticalSpeedMetresPerSecond = -1,
          .averageGroundSpeedMetresPerSecond = 60 * knot,
          .averageVerticalSpeedMetresPerSecond = -1.26,
          .destination = L"XXGL",
          .wayToGo = 18520,
          .straightDistance = 20000,
          .airportElevationMetres = 152.4,
          .minimumSinkKnots = 45,
          .bestGlideKnots = 55,
          .bestGlideRatio = 40};
}

Texts getInfo(const GlideState& state, int pilotRatio, bool isAviation) {
  const GlideInfoTexts texts = createGlideInfoTexts(state, pilotRatio, units::UnitConverter(isAviation));
  return {texts.chosenRatio, texts.altitudeAtChosen, texts.measuredRatio, texts.altitudeAtMeasured,
          texts.averageVerticalSpeed};
}

}  // namespace

// The aircraft is 1000 - 152.4 = 847.6 m above the airport. At 75% of the best ratio it loses 463
// / 0.75 = 617.3 m, which leaves 230.3, shown as 230. Heights are cut, not rounded: 847.6 - 360 =
// 487.6 gives 487.
TEST(GlideTable, TellsTheHeightsOnArrivalInBothSetsOfUnits) {
  // Down to the airport the aircraft loses 360 m at its present glide ratio, 756 m at the average one, and
  // 463 m at the best one.
  EXPECT_EQ(createGlideTable(onFinalGlide(), GlideUnits::KM_METRES),
            std::vector<Texts>({{L"VSpeed: -1.0", L"Av. VSpeed: -1.3"},
                                {L"current GR: 1 : 51", L"average GR: 1 : 24"},
                                {L"MinSinkSpeed: 83", L"BestGlideSpeed: 102"},
                                {L"Altitude above destination XXGL [m]"},
                                {L"Factor:", L"current:", L"average:", L"best glide:"},
                                {L"100%", L"487", L"91", L"384"},
                                {L"75%", L"367", L"-160", L"230"},
                                {L"50%", L"127", L"-664", L"-78"},
                                {L"25%", L"-592", L"-2176", L"-1004"}}));
  const auto inFeet = createGlideTable(onFinalGlide(), GlideUnits::NM_FEET);
  EXPECT_EQ(inFeet[0], Texts({L"VSpeed: -197", L"Av. VSpeed: -248"}));
  EXPECT_EQ(inFeet[2], Texts({L"MinSinkSpeed: 45", L"BestGlideSpeed: 55"}));
  EXPECT_EQ(inFeet[3], Texts({L"Altitude above destination XXGL [ft]"}));
  // The metres are cut before they are converted, and the feet are cut again: 487 m are 1597.8 ft,
  // shown as 1597, while 487.6 m would give 1599.
  EXPECT_EQ(inFeet[5], Texts({L"100%", L"1597", L"298", L"1259"}));
}

TEST(GlideTable, PromisesNoHeightThatItCannotKnow) {
  // A missing way, elevation or altitude empties the whole row but leaves the ratio. Slow flight,
  // a climb or almost level flight spoils only the current column. Without a vertical speed the
  // average column is empty as well.
  const struct {
    std::function<void(GlideState&)> change;
    std::wstring currentRatio;
    Texts reach;
  } cases[] = {
      {[](GlideState& s) { s.wayToGo = {}; }, L"1 : 51", {L"n/A", L"n/A", L"n/A"}},
      {[](GlideState& s) { s.airportElevationMetres = {}; }, L"1 : 51", {L"n/A", L"n/A", L"n/A"}},
      {[](GlideState& s) { s.altitudeMetres = {}; }, L"1 : 51", {L"n/A", L"n/A", L"n/A"}},
      {[](GlideState& s) { s.verticalSpeedMetresPerSecond = {}; }, L"n/A", {L"n/A", L"n/A", L"n/A"}},
      {[](GlideState& s) { s.groundSpeedMetresPerSecond = 4.9 * knot; }, L"n/A", {L"n/A", L"91", L"384"}},
      {[](GlideState& s) { s.verticalSpeedMetresPerSecond = 1; }, L"-1 : 51", {L"n/A", L"91", L"384"}},
      {[](GlideState& s) { s.verticalSpeedMetresPerSecond = -0.01; }, L"n/A", {L"n/A", L"91", L"384"}},
      {[](GlideState& s) { s.bestGlideRatio = {}; }, L"1 : 51", {L"487", L"91", L"n/A"}},
  };
  for (const auto& [change, currentRatio, reach] : cases) {
    GlideState state = onFinalGlide();
    change(state);
    const auto table = createGlideTable(state, GlideUnits::KM_METRES);
    EXPECT_EQ(table[1][0], L"current GR: " + currentRatio);
    // Skips the first cell, which holds the percentage.
    EXPECT_EQ(Texts(table[5].begin() + 1, table[5].end()), reach);
  }
  EXPECT_EQ(createGlideTable({}, GlideUnits::NM_FEET)[0], Texts({L"VSpeed: n/A", L"Av. VSpeed: n/A"}));
}

TEST(GlideInfo, TellsTheAltitudeOverTheDestinationAtBothRatios) {
  GlideState state = onFinalGlide();  // 1:24.497 costs 816 m
  // These are altitudes above the sea, without the airport's elevation: 1000 - 20000 / 40 = 500,
  // and 1000 - 816.4 = 183.6, rounded to 184. A pilot's ratio of 0 means that the aircraft's own
  // is used.
  EXPECT_EQ(getInfo(state, 0, false), Texts({L"1:40", L"+500", L"+1:24", L"+184", L"-1.3"}));
  EXPECT_EQ(getInfo(state, 10, true), Texts({L"1:10", L"-3281", L"+1:24", L"+602", L"-248"}));
  state.bestGlideRatio = 32.5;
  state.averageVerticalSpeedMetresPerSecond = 1;
  // The ratio is rounded before it is used: 20000 / 33 = 606 leaves 394, where 32.5 would leave
  // 385.
  EXPECT_EQ(getInfo(state, 0, false), Texts({L"1:33", L"+394", L"-1:31", L"n/A", L"+1.0"}));
  state.averageVerticalSpeedMetresPerSecond = 0;
  // Without any vertical speed there is no ratio to divide by, so a dash is shown.
  EXPECT_EQ(getInfo(state, -5, false), Texts({L"1:-5", L"n/A", L"-", L"n/A", L"+0.0"}));
  EXPECT_EQ(getInfo({}, 0, false), Texts(5, L"n/A"));
}

TEST(SampleWindow, AveragesOverItsSpanAndHoldsNoMoreAfterAnHour) {
  SampleWindow window(60, 1);
  // Four values a second come in for an hour, yet the window keeps no more than one a second: 61
  // for 60 seconds, both ends included.
  for (int frame = 0; frame < 3600 * 4; ++frame) window.updateMean(-5, frame / 4.0);
  EXPECT_LE(window.size(), 61u);
  for (int second = 3600; second < 3630; ++second) window.updateMean(1, second);
  // A missing value gives no mean, but the samples before it are kept, as the next line shows.
  EXPECT_FALSE(window.updateMean(std::nullopt, 3629.5));
  // From 3570 to 3630 there are 30 samples of -5 and 31 of 1.
  EXPECT_DOUBLE_EQ(*window.updateMean(1, 3630), (31 - 30 * 5) / 61.0);
  // All older samples have left the span, so the new value stands alone.
  EXPECT_EQ(window.updateMean(7, 9999), 7);
}

TEST(SampleWindow, ATimeAverageWeighsEachMomentAlike) {
  SampleWindow window(30, 0.1);
  EXPECT_EQ(window.updateTimeAverage(3, 100), 3);
  // The span runs from 80 to 110. The 20 seconds before the first sample count as 3, and the 10
  // seconds between the samples as their middle, 6.
  EXPECT_DOUBLE_EQ(*window.updateTimeAverage(9, 110), (20 * 3 + 10 * 6) / 30.0);
  // Only 0.05 seconds have passed, less than the step of 0.1, so 99 is not taken yet and the 9 is
  // held for that time.
  EXPECT_DOUBLE_EQ(*window.updateTimeAverage(99, 110.05), (19.95 * 3 + 10 * 6 + 0.05 * 9) / 30);
}

TEST(GlideState, IsReadFromSensorsPlanChartAndAircraft) {
  FlyingApp app(createNullDevice(), "FactoryIndex = 14");
  EXPECT_EQ(GlideState::read(*app.app).destination, L"n/A");
  app.addLeg("XXGL");  // at 14.5, -20.8 and 420 feet
  EXPECT_FALSE(GlideState::read(*app.app).wayToGo) << "there is no guidance without a position";
  app.fly(FlyingApp::at(14.5, -30.8), 900, 60, -1);
  app.runFrame();
  const GlideState state = GlideState::read(*app.app);
  EXPECT_EQ(state.destination, L"XXGL");
  EXPECT_NEAR(state.wayToGo.value(), 10000, 20);
  EXPECT_NEAR(state.straightDistance.value(), 10000, 1);
  // 420 * 0.3048 = 128.016 metres.
  EXPECT_NEAR(state.airportElevationMetres.value(), 128, 0.1);
  EXPECT_NEAR(state.groundSpeedMetresPerSecond.value(), 30.87, 0.01);
  EXPECT_EQ(state.bestGlideRatio, 9.35);

  AirportElement unsurveyed;
  unsurveyed.Ident = "NOELE";
  app->getChart()->addCustomChartElement(unsurveyed);
  for (const char* target : {"XCV", "NOELE"}) {
    // The old plan has to go first, or its leg would remain the destination.
    app->getProcedureManager().deleteAllProcedures();
    app.addLeg(target);
    // An unknown elevation must stay empty; a 0 would pass for an airport at sea level.
    EXPECT_FALSE(GlideState::read(*app.app).airportElevationMetres) << target;
  }
}

TEST(GlideInfo, ThePilotTypesARatioInPlaceOfTheAircrafts) {
  FlyingApp app(createNullDevice(), "FactoryIndex = 17");
  const auto type = [&](const wchar_t* text) {
    // Copies the text pointer, since the parameter is gone when the step runs.
    return [&app, text] { findAll<irr::gui::IGUIEditBox>(app->getRoot()).at(0)->setText(text); };
  };
  // The label tapped next proves each result: Ok takes the 38, Cancel drops the 5, and 0 brings
  // back the aircraft's ratio.
  app.work({L"1:9", type(L"38"), L"Ok", L"1:38", type(L"5"), L"Cancel", L"1:38", type(L"0"), L"Ok"});
  EXPECT_TRUE(app->find(L"1:9"));
  app.work({L">"});
  EXPECT_FALSE(app->find(L"1:9"));
}
