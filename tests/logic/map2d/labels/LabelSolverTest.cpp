/*
 * Checks the solver that turns labels around their symbols until they no longer overlap.
 * RectangleGradientDescent holds the labels and changes their angles, RectangleQuadTree measures
 * how much a box overlaps the others, and ConcurrentSolver runs a descent in the background and
 * hands over its result once. Geometry and measure are tested first with fixed numbers, then whole
 * descents, then starting, aborting and replacing runs.
 */
#include <gtest/gtest.h>

#include <random>

#include "map2d/labels/ConcurrentSolver.h"
#include "map2d/labels/RectangleQuadTree.h"
#include "support/Program.h"
#include "symbols/airport/OverlapPreventer.h"

using irr::core::recti;
using Box = RectangleQuadTree::Box;

// Two names that want to stand above symbols which are nearer than their width.
static RectangleGradientDescent crowd() { return {{{0, 0, 60, 20, 0, 20, 20}, {30, 4, 60, 20, 0, 20, 20}}}; }

static bool areApart(const RectangleGradientDescent& descent) {
  return !toPixelRectangle(descent.rectangles[0].convertToRect())
              .isRectCollided(toPixelRectangle(descent.rectangles[1].convertToRect()));
}

TEST(LabelSolver, ARectangleTouchesItsAnchorsBoxOnTheSideOfItsAngle) {
  const auto placed = [](double degrees, std::optional<Box> limit = std::nullopt) {
    return toPixelRectangle(
        RectangleGradientDescent::Rectangle{0, 0, 20, 10, degrees * irr::core::DEGTORAD64, 10, 10, limit}
            .convertToRect());
  };
  // Angles run clockwise from the top, and y grows downwards. At 0 the label's lower edge lies on
  // the anchor box's upper edge at -5; at 90 its left edge lies on the right one at 5.
  EXPECT_EQ(placed(0), recti(-10, -15, 10, -5));
  EXPECT_EQ(placed(45), recti(3, -15, 23, -5));
  EXPECT_EQ(placed(90), recti(5, -5, 25, 5));
  EXPECT_EQ(placed(180), recti(-10, 5, 10, 15));
  // A limit wins over touching the anchor: the label moves 8 to the right and 3 up to get inside.
  EXPECT_EQ(placed(0, Box(-2, -100, 100, -8)), recti(-2, -18, 18, -8));
}

TEST(LabelSolver, TheOverlapCountsOnBeyondABoxThatIsHeld) {
  const Box query(0, 0, 10, 10);
  // The held box really covers 3 by 3 = 9, but the measure runs on to the query's far corner, 5 by
  // 5 = 25. The last box is apart on both axes, where two negative lengths must not multiply to a
  // positive area.
  for (const auto& [other, measure] : {std::pair{Box(5, 5, 15, 15), 25},
                                       {Box(5, 5, 8, 8), 25},
                                       {Box(10, 0, 20, 10), 0},
                                       {Box(-9, -9, -1, -1), 0}})
    EXPECT_EQ(RectangleQuadTree({query, other}).calcOverlappingArea(0, query), measure);
}

TEST(LabelSolver, TheTreeFindsWhatALookAtEveryBoxFinds) {
  std::mt19937 random(1);
  // Identical boxes cannot be separated by dividing the space further, so the tree has to stop by
  // itself.
  std::vector<Box> boxes(50, Box(7, 7, 7, 7));  // these can never be parted
  for (int i = 0; i < 300; ++i) {
    const double x = 1e6 + random() % 900, y = random() % 500;
    boxes.emplace_back(x, y, x + random() % 120, y + random() % 40);
  }
  const RectangleQuadTree tree(boxes);
  for (std::size_t own = 0; own < boxes.size(); own += 7) {
    double sum = 0;
    for (std::size_t i = 0; i < boxes.size(); ++i)
      if (i != own) sum += RectangleQuadTree({boxes[own], boxes[i]}).calcOverlappingArea(0, boxes[own]);
    // Exact equality is right here: the sides are whole numbers, so the order of adding does not
    // change the sum.
    EXPECT_EQ(tree.calcOverlappingArea(own, boxes[own]), sum);
  }
}

TEST(LabelSolver, ACrowdMovesApartAndALoneLabelStays) {
  RectangleGradientDescent descent = crowd();
  // Its angle of 1 is not a place it would be put at by default, so any needless turn would show
  // at the end.
  descent.rectangles.push_back({500, 0, 60, 20, 1, 20, 20});
  EXPECT_FALSE(descent.optimize({.iterations = 0}));
  EXPECT_FALSE(areApart(descent));
  EXPECT_TRUE(descent.optimize({}));
  EXPECT_TRUE(areApart(descent));
  EXPECT_EQ(descent.rectangles[2].angle, 1);
}

TEST(LabelSolver, LabelsThatNoSmallTurnCanPartJumpToPlacesOfTheirOwn) {
  // Two equal labels on the same spot feel the same push and would turn together.
  const RectangleGradientDescent::Rectangle label{0, 0, 60, 20, 0, 20, 20};
  RectangleGradientDescent descent{{label, label}};
  descent.optimize({});
  descent.jumpToFreePlaces(true);
  EXPECT_TRUE(areApart(descent));
}

TEST(LabelSolver, ALabelCanBeKeptOffOtherSymbols) {
  // The second symbol covers 15 to 35 by -32 to -12, right where the first label starts.
  RectangleGradientDescent descent{{{0, 0, 60, 20, 0, 20, 20}, {25, -22, 10, 10, 0, 20, 20}}};
  descent.optimize({.useAnchors = true});
  EXPECT_FALSE(toPixelRectangle(descent.rectangles[0].convertToRect())
                   .isRectCollided(toPixelRectangle(descent.rectangles[1].getAnchorBox())));
}

TEST(LabelSolver, OnlyTheLastRunGivesAResultAndNobodyWaitsForTheOthers) {
  // Neither the count nor the threshold ends such a run in practice; that leaves the time limit,
  // an abort or a new start.
  const RectangleGradientDescent::Settings endless{.iterations = ~0u, .threshold = 0};
  ConcurrentSolver solver;
  const auto waitForResult = [&] {
    std::optional<RectangleGradientDescent> result;
    waitUntil([&] { return (result = solver.takeResult()).has_value(); });
    return result.value();
  };
  ASSERT_TRUE(solver.start({{{0, 0, 10, 10}}}, endless, 1000));
  EXPECT_TRUE(solver.isRunning() && !solver.takeResult());
  solver.abort();
  EXPECT_FALSE(solver.isRunning() || solver.takeResult());

  solver.start({{{0, 0, 10, 10}}}, endless, 1000);
  solver.start(crowd(), {}, 1000);
  EXPECT_TRUE(areApart(waitForResult()));
  // The result has been handed over, so a second request finds nothing.
  EXPECT_FALSE(solver.isRunning() || solver.takeResult());

  solver.start(crowd(), endless, 0.01);
  EXPECT_EQ(waitForResult().rectangles.size(), 2u);
  // The solver's destructor has to end this run early, or the test would go on until the limit of
  // 1000.
  solver.start(crowd(), endless, 1000);  // still running when the solver is deleted
}
