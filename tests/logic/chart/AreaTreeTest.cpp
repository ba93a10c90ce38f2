/*
 * Checks how the globe is divided into a tree of numbered cells, and how places, lines and circles
 * are turned into cells and chart elements. The first tests ask an AreaTree directly, the later
 * ones ask a chart, empty or with a few elements made for the test. Leaves are half a degree wide
 * and high and are compared by their corners, with longitudes from 0 to 360 whatever sign the
 * query uses. The expected lists also fix the order of the results.
 */
#include <gtest/gtest.h>

#include "SmallElements.h"
#include "chart/elements/AirspaceElement.h"
#include "chart/tree/AreaTree.h"
#include "support/TestChart.h"

namespace {

using Corners = std::vector<std::pair<double, double>>;
using Indices = std::vector<int>;

// The north-west corners of the leaves, as longitude and latitude.
template <class Source>
Corners cornersOf(Source& source, const std::vector<int>& cells) {
  Corners corners;
  for (const int cell : cells)
    corners.emplace_back(source.getArea(cell)->getNWCorner().longitude,
                         source.getArea(cell)->getNWCorner().latitude);
  return corners;
}

}  // namespace

TEST(AreaTree, CellsHaveTheNumbersThatTheFilesUse) {
  // Numbers run depth first, north to south and then eastward. A cell of the first level takes
  // 17263 numbers with all beneath it, so the second starts at 1 + 17263 = 17264 and the sixth, in
  // the next column, at 1 + 5 * 17263 = 86316. With 25 such cells the last number is 431575.
  const struct {
    int cell, parent;
    double west, north, east, south;
    std::size_t children;
  } cases[] = {{0, -1, 0, 90, 360, -90, 25},      {1, 0, 0, 90, 72, 54, 9},
               {2, 1, 0, 90, 24, 78, 9},          {8, 6, 0.5, 90, 1, 89.5, 0},
               {17264, 0, 0, 54, 72, 18, 9},      {86316, 0, 72, 90, 144, 54, 9},
               {36680, 36679, 0, 0.5, 0.5, 0, 0}, {431575, 431573, 359.5, -89.5, 360, -90, 0}};
  AreaTree tree;
  for (const auto& expected : cases) {
    SCOPED_TRACE(expected.cell);
    const IArea& area = *tree.getArea(expected.cell);
    EXPECT_EQ(area.getParentIndex(), expected.parent);
    EXPECT_EQ(cornersOf(tree, {expected.cell}), Corners({{expected.west, expected.north}}));
    EXPECT_EQ(area.getSECorner().longitude, expected.east);
    EXPECT_EQ(area.getSECorner().latitude, expected.south);
    EXPECT_EQ(area.getChildren().size(), expected.children);
    EXPECT_EQ(area.isLeaf(), expected.children == 0);
  }
  EXPECT_FALSE(tree.getArea(-1) || tree.getArea(431576));
}

TEST(AreaTree, AnElementTouchesTheLeavesOfItsPointsAndItsLines) {
  // A line of 50 degrees adds only the leaves of its ends. In the last case the leaf at 0/1 holds
  // no point: only the side from the last point back to the first, at longitude 0.2, runs through
  // it.
  const struct {
    std::vector<ChartPosition> points;
    Corners leaves;
  } cases[] = {
      {{}, {}},
      {{{-0.2, 0.2}}, {{359.5, 0.5}}},
      {{{360, 0.2}}, {{0, 0.5}, {359.5, 0.5}}},  // on an edge
      {{{0.2, 0.2}, {1.2, 0.2}}, {{0, 0.5}, {0.5, 0.5}, {1, 0.5}}},
      {{{179.3, 60.2}, {-179.3, 60.2}}, {{179, 60.5}, {179.5, 60.5}, {180, 60.5}, {180.5, 60.5}}},
      {{{0.2, 0.2}, {50.2, 0.2}}, {{0, 0.5}, {50, 0.5}}},  // too long to be followed
      {{{0.2, 0.2}, {0.3, 0.3}, {50.2, 0.2}, {0.2, 1.2}}, {{0, 1.5}, {0, 1}, {0, 0.5}, {50, 0.5}}},  // closed
  };
  AreaTree tree;
  for (const auto& [points, leaves] : cases) {
    AirspaceElement shape;
    shape.vertices = points;
    EXPECT_EQ(cornersOf(tree, tree.findLeavesTouchedBy(shape)), leaves);
  }
}

TEST(AreaQueries, LeavesAreFoundAcrossLongitudesZeroAnd180) {
  const struct {
    ChartPosition northWest, southEast;
    Corners leaves;
  } cases[] = {
      {{-0.1, 0.1}, {0.1, -0.1}, {{0, 0.5}, {0, 0}, {359.5, 0.5}, {359.5, 0}}},
      {{359.9, 60.2}, {360.1, 60.1}, {{0, 60.5}, {359.5, 60.5}}},
      {{179.9, 60.2}, {-179.9, 60.1}, {{179.5, 60.5}, {180, 60.5}}},
      {{8.1, 49.2}, {8.5, 49.1}, {{8, 49.5}, {8.5, 49.5}}},  // an edge counts
      {{NAN, 1}, {1, 0}, {}},
  };
  auto chart = TestChart::empty();
  for (const auto& [northWest, southEast, leaves] : cases)
    EXPECT_EQ(cornersOf(*chart, chart->getOverlappingLeaves(northWest, southEast)), leaves);
  // Both ends are the same meridian, yet the whole circle is meant: 360 / 0.5 = 720 leaves in one
  // row.
  EXPECT_EQ(chart->getOverlappingLeaves({-180, 0.2}, {180, 0.1}).size(), 720u);
}

TEST(AreaQueries, ALargerFactorGivesLargerCells) {
  auto chart = TestChart::empty();
  // With 1.2 the limit is 6.84 * 1.2 = 8.2, so the cell of 4 by 2 degrees will do. With 1 it is
  // too large and its four children are taken. With 0 no cell is small enough, and the search ends
  // at the 32 leaves.
  const ChartPosition northWest{0.1, 1.9}, southEast{3.9, 0.1};  // 6.84 square degrees, in a cell of 8
  EXPECT_EQ(chart->getBestFittingAreaList(northWest, southEast, 1e6), Indices{0});
  EXPECT_EQ(chart->getBestFittingAreaList(northWest, southEast, 1.2), Indices{36661});
  EXPECT_EQ(chart->getBestFittingAreaList(northWest, southEast, 1).size(), 4u);
  const Indices leaves = chart->getBestFittingAreaList(northWest, southEast, 0);
  EXPECT_EQ(leaves.size(), 32u);
  // -5 names no cell and is passed over.
  EXPECT_EQ(chart->getLeavesOf(Indices{-5, 36661}), leaves);
  EXPECT_EQ(cornersOf(*chart, chart->getBestFittingAreaList({-0.1, 0.2}, {0.1, 0.1}, 1)),
            Corners({{359.5, 0.5}, {0, 0.5}}));
}

TEST(AreaQueries, TheVicinityIsACircleAndAirportsAreFoundWithoutLoadingTheRest) {
  // At 60 degrees north a degree of longitude has 30 nautical miles.
  const auto west = airportAt("WEST", {179.7, 60}), east = airportAt("EAST", {-179.7, 60.1});
  // 10.5 miles east and 10.2 north of the centre make 14.6: inside the square around a circle of
  // 11, outside the circle. WEST is at 9 miles, EAST at 10.8.
  const auto corner = airportAt("CORNER", {180.35, 60.17});
  auto roof = airportAt("ROOF", {180, 60});
  roof.isHeliport = roof.isPrivate = true;
  const auto fix = waypointAt("FIX", {180, 60});  // lies in four leaves
  TestChart chart({&west, &east, &corner, &roof, &fix});
  EXPECT_EQ(chart->findChartElementsInVicinity({180, 60}, 11, true), Indices({0, 1}));
  // WEST, EAST and CORNER are loaded; the private heliport and the waypoint are ruled out without
  // that.
  EXPECT_EQ(chart->getElementCacheMissCount(), 3);
  EXPECT_EQ(chart->findChartElementsInVicinity({180, 60}, 9.1, true), Indices{0});
  EXPECT_EQ(chart->getElementCacheMissCount(), 3);
  EXPECT_EQ(chart->findChartElementsInVicinity({180, 60}, 1, false), Indices{4});
  EXPECT_EQ(chart->findNearest({180, 60.01}, 1, IChartElement::AIRPORT), 3) << "a saved leg may lead there";
  EXPECT_EQ(chart->findNearest({180, 60.1}, 5, IChartElement::WAYPOINT), std::nullopt);
}

TEST(AreaQueries, TheVicinityReachesOverAPole) {
  // Six miles from the pole, and the query is twelve miles from it on the other side: 18 in all,
  // though the longitudes are 180 degrees apart.
  const auto station = airportAt("POLE", {10, -89.9});
  TestChart chart({&station});
  EXPECT_EQ(chart->findChartElementsInVicinity({190, -89.8}, 20, true), Indices{0});
}
