/*
 * Checks MapLabels over many frames, with its solver running in the background. The fixture is
 * itself the labels' callback: add registers a label under its index in positions, draw empties
 * places and lets render fill it again, and settle repeats draw until the solver has nothing left
 * to do. The tests then compare places with the symbols that the labels belong to, or with the
 * symbols of other elements.
 */
#include <gtest/gtest.h>

#include "chart/elements/ObstructionElement.h"
#include "chart/elements/WaypointElement.h"
#include "map2d/labels/MapLabels.h"
#include "support/Program.h"
#include "support/TestApp.h"
#include "support/TestSymbols.h"

using irr::core::recti;

namespace {

class MapLabelsTest : public testing::Test, public ILabelCallback {
 protected:
  static constexpr int symbol = 20, width = 60, height = 20;

  // Adds a label that asks for a place above its symbol.
  void add(const ChartPosition& position) {
    // The id is the index that the position is about to get, which is how gapOf finds the symbol
    // again.
    labels.addCallbackLabel({this, int(positions.size()), {position, 0, symbol, symbol}, {width, height}});
    positions.push_back(position);
  }
  void draw() {
    // A label that is not drawn in this frame must not keep its old place.
    places.clear();
    labels.draw(map.view);
  }
  bool settle() {
    // Each attempt draws a frame, because the result of a run is taken over while drawing.
    return waitUntil([&] { return draw(), labels.isSettled(); });
  }
  // Pixels between a label and its symbol's box; negative when it covers some of it.
  double gapOf(int id) {
    const irr::core::vector2df offset =
        toFloatPixel(places.at(id).getCenter()) - map.view.toPanel(positions[id]);
    // Touching boxes have centres 40 apart across or 20 down. A label straight above has the
    // offset 0, -20, so the larger of -40 and 0 gives a gap of 0; with both below zero the boxes
    // overlap.
    return std::max(std::abs(offset.X) - (width + symbol) / 2, std::abs(offset.Y) - (height + symbol) / 2);
  }
  void render(int id, const recti& place, const recti&, double) override { places[id] = place; }

  TestApp app;
  // The view's middle is 400, 240, where the tests put the symbol at 0, 0.
  TestMapView map{{800, 480}};
  MapLabels labels{app};
  std::vector<ChartPosition> positions;
  std::map<int, recti> places;  // the labels' places in the last frame
};

}  // namespace

TEST_F(MapLabelsTest, LabelsStayApartAndBesideTheirSymbolsThroughATurnAndAZoom) {
  add({0, 0});
  add({0.03, 0.004});
  map.view.setMode(MapView::TRACK_UP);
  for (int heading = 0; heading <= 360; heading += 30) {
    map.view.setAircraft({0, 0}, heading);
    ASSERT_TRUE(settle());
    recti inner = places.at(0);
    // Leaves a pixel of overlap to rounding.
    inner.UpperLeftCorner += 1, inner.LowerRightCorner -= 1;
    EXPECT_FALSE(inner.isRectCollided(places.at(1))) << heading;
    for (const int id : {0, 1}) EXPECT_NEAR(gapOf(id), 0, 1) << heading;
  }
  map.view.setZoom(0.05);
  // A single frame without settling: the label has to follow its symbol at once, before a new run
  // has finished.
  draw();
  for (const int id : {0, 1}) EXPECT_NEAR(gapOf(id), 0, 1);
}

TEST_F(MapLabelsTest, ARunwaysDesignatorStaysBeforeItsThresholdInTrackUp) {
  // The angle belongs to the map: 270 less the heading of 90 is 180, so the label hangs below the
  // threshold with its upper edge on it.
  labels.addCallbackLabel(
      {this, 0, {.position = {0, 0}, .angle = 270, .turnsWithMap = true}, {width, height}});
  map.view.setMode(MapView::TRACK_UP);
  map.view.setAircraft({0, 0}, 90);
  ASSERT_TRUE(settle());
  const irr::core::vector2df threshold = map.view.toPanel({0, 0});
  EXPECT_NEAR(places.at(0).getCenter().X, threshold.X, 1);
  EXPECT_NEAR(places.at(0).UpperLeftCorner.Y, threshold.Y, 1);
}

TEST_F(MapLabelsTest, ALabelLeavesAWarningObstacleInSight) {
  ObstructionElement mast;
  // The symbol stands on this point and fills the box above it. An undisturbed label would lie at
  // 370 to 430 by 210 to 230, across it.
  mast.position = map.view.toPosition({410, 228});
  mast.AGL = mast.MSL = 500;
  TestRenderers(app).of(mast).render2D(mast, map, 1, false);
  // Passes on what the renderer asked of the test map, so the label under test meets a real
  // obstacle's entry.
  labels.addCallbackLabel(map.callbacks.at(0));
  add({0, 0});
  ASSERT_TRUE(settle());
  EXPECT_FALSE(places.at(0).isRectCollided({404, 215, 416, 227}));
  EXPECT_NEAR(gapOf(0), 0, 1);
}

TEST_F(MapLabelsTest, ALabelLeavesAWaypointWithoutANameInSight) {
  WaypointElement own;
  own.position = map.view.toPosition({410, 215});
  TestRenderers(app).of(own).render2D(own, map, -1, false);
  ASSERT_TRUE(map.texts.empty());
  labels.addCallbackLabel(map.callbacks.at(0));
  add({0, 0});
  ASSERT_TRUE(settle());
  EXPECT_FALSE(places.at(0).isRectCollided({404, 209, 416, 221}));
}

TEST_F(MapLabelsTest, ARunForLabelsThatAreGoneIsNotReadBack) {
  for (int i = 0; i < 100; ++i) add({i * 0.001, i * 0.0003});
  // Starts a run for a hundred labels, whose result would no longer fit the two that follow.
  draw();
  labels.clear();
  positions.clear();
  add({0, 0});
  add({10, 0});  // out of sight
  ASSERT_TRUE(settle());
  // The label out of sight is not drawn, and the other one is back straight above its symbol.
  EXPECT_EQ(places, (std::map<int, recti>{{0, {370, 210, 430, 230}}}));
}

TEST_F(MapLabelsTest, TextsAreDroppedOnAWideMapUnlessTheyInsist) {
  // The limit of 6 square degrees is still inside. alwaysShow lifts only this limit; an empty text
  // or a switched-off descriptions layer drops the label all the same.
  const auto isTaken = [&](const wchar_t* text, bool alwaysShow, double area) {
    labels.clear();
    map.conditions.screenSquareDegrees = area;
    labels.addTextLabel({.text = text, .anchor = {}, .alwaysShow = alwaysShow}, map.conditions);
    return labels.getCount() == 1;
  };
  EXPECT_TRUE(isTaken(L"A", false, 6));
  EXPECT_FALSE(isTaken(L"A", false, 6.01));
  EXPECT_TRUE(isTaken(L"A", true, 100));
  EXPECT_FALSE(isTaken(L"", true, 1));
  map.conditions.layers.descriptions = false;
  EXPECT_FALSE(isTaken(L"A", true, 1));
}
