/*
 * Checks three lookups in the chart: airports along a planned route, airways that begin or end at
 * a place, and the element a saved leg belonged to. Each test builds a small chart whose elements
 * lie just inside or just outside a limit. Results are indices into that list of elements, or
 * labels made from them.
 */
#include <gtest/gtest.h>

#include <deque>

#include "chart/elements/AirportElement.h"
#include "chart/elements/AirwayElement.h"
#include "chart/elements/WaypointElement.h"
#include "procedures/ChartQueries.h"
#include "support/PlannedFlight.h"
#include "support/TestChart.h"

TEST(ChartQueries, AirportsAlongTheRouteComeInItsOrder) {
  // The 180th meridian is about 11 km east of here, so the route crosses it.
  constexpr ChartPosition start{179.9, 10};
  // A deque, because elements keeps pointers and emplace_back must not move the airports already
  // added.
  std::deque<AirportElement> airports;
  std::vector<const IChartElement*> elements;
  for (const auto& [east, north] :
       {std::pair(100, 30), {60, 4}, {58, -4}, {30, 6}, {-4, 0}, {20, 0}, {25, 0}}) {
    airports.emplace_back().position = offsetBy(start, east * 1000, north * 1000);
    elements.push_back(&airports.back());
  }
  airports[5].isClosed = airports[5].isHeliport = airports[6].hasGliders = true;
  TestChart chart(elements);
  PlannedFlight flight;
  flight.aircraft = {start, 90};
  flight.addDirectTo(offsetBy(start, 100000, 0));
  flight.addDirectTo(offsetBy(start, 100000, 50000));
  const auto find = [&](const AirportFilter& filter) {
    return findAirportsInCorridor(*chart, flight.plan.getRemainingProcedures(), 10000, filter);
  };
  // Without a laid out course there is no corridor.
  EXPECT_EQ(find({}), std::vector<int>{});
  flight.layOut();
  EXPECT_EQ(find({}), (std::vector{4, 2, 1, 0}));
  // Airport 5 is both closed and a heliport, so it needs both flags; closed alone does not admit
  // it.
  EXPECT_EQ(find({.closed = true, .special = true}), (std::vector{4, 6, 2, 1, 0}));
  EXPECT_EQ(find({.heliports = true, .closed = true}), (std::vector{4, 5, 2, 1, 0}));
}

TEST(ChartQueries, AnAirwayIsConnectedWithinAHundredMetres) {
  constexpr ChartPosition fix{9, 49};
  AirwayElement arriving, leaving, passing;
  // Ends 99 m past the fix, within the limit, and its course of 180 leads back to the far end.
  arriving.start = offsetBy(fix, 0, -50000), arriving.end = offsetBy(fix, 0, 99), arriving.Name = "B";
  leaving.start = fix, leaving.end = offsetBy(fix, 0, 50000), leaving.Name = "A";
  // Runs straight over the fix, but its nearer end is 101 m away, and only ends count.
  passing.start = offsetBy(fix, 101, 0), passing.end = offsetBy(fix, -50000, 0);
  // leaving is entered twice and must be listed once. A comes before B although arriving is first
  // in the chart.
  TestChart chart({&arriving, &leaving, &leaving, &passing});
  const std::vector<ConnectedAirway> airways = findConnectedAirways(*chart, fix);
  ASSERT_EQ(airways.size(), 2u);
  // Due north, rounding may fall on either side of zero.
  EXPECT_TRUE(airways[0].label == "A (Course 0)" || airways[0].label == "A (Course 360)");
  EXPECT_EQ(airways[1].label, "B (Course 180)");
}

TEST(ChartQueries, ASavedLegFindsItsElementAgainWithinThreeMiles) {
  constexpr ChartPosition place{9, 49};
  WaypointElement fix, fartherFix;
  AirportElement otherKind;
  fix.position = otherKind.position = place;
  fix.Ident = "ALPHA";
  PlannedFlight flight;
  TestChart before({&fix});
  flight.chart = before.getChart();
  flight.plan.addProcedure(flight.plan.createDirectTo(0));
  flight.plan.insertFlightPlan("Trip");
  for (const double movedMiles : {2, 4}) {
    fix.position = offsetBy(place, movedMiles * 1852, 0);
    // Always 100 m farther from the saved place than fix, so the nearer of the two has to win.
    fartherFix.position = offsetBy(place, 0, movedMiles * 1852 + 100);
    // otherKind lies exactly at the saved place but is an airport, so a leg to a waypoint must not
    // take it. fix has index 2.
    TestChart after({&otherKind, &fartherFix, &fix});
    flight.chart = after.getChart();
    flight.plan.retrieveFlightPlan("Trip");
    EXPECT_EQ(flight.plan.isProcedureTarget(2), movedMiles == 2);
    EXPECT_EQ(flight.plan.getCurrentProcedure()->getName(),
              movedMiles == 2 ? "Direct: ALPHA" : "Direct: User Position");
    // Otherwise the next plan would be retrieved into one that still holds this leg.
    flight.plan.deleteAllProcedures();
  }
}
