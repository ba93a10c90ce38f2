#include "map2d/labels/RectangleGradientDescent.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "map2d/labels/RectangleQuadTree.h"

using Box = RectangleGradientDescent::Box;
using Rectangle = RectangleGradientDescent::Rectangle;

static Box boxAround(double x, double y, double width, double height) {
  return {x - width / 2, y - height / 2, x + width / 2, y + height / 2};
}

// The middle of a span of that length, moved as little as it needs to lie between the two.
static double keepWithin(double middle, double length, double low, double high) {
  return std::max(std::min(middle, high - length / 2), low + length / 2);
}

// It starts from a circle on which the two boxes can't meet, and is pulled in until it touches.
Box Rectangle::convertToRect() const {
  const double radius = (std::hypot(width, height) + std::hypot(anchorWidth, anchorHeight)) / 2;
  const double reachX = (width + anchorWidth) / 2, reachY = (height + anchorHeight) / 2;
  double middleX = x + std::clamp(std::sin(angle) * radius, -reachX, reachX);
  double middleY = y - std::clamp(std::cos(angle) * radius, -reachY, reachY);
  if (limit) {
    middleX = keepWithin(middleX, width, limit->UpperLeftCorner.X, limit->LowerRightCorner.X);
    middleY = keepWithin(middleY, height, limit->UpperLeftCorner.Y, limit->LowerRightCorner.Y);
  }
  return boxAround(middleX, middleY, width, height);
}

Box Rectangle::getAnchorBox() const { return boxAround(x, y, anchorWidth, anchorHeight); }

// Each rectangle has its place in the tree.
static RectangleQuadTree collectObstacles(const std::vector<Rectangle>& rectangles, bool useAnchors) {
  std::vector<Box> obstacles;
  for (const Rectangle& rectangle : rectangles) obstacles.push_back(rectangle.convertToRect());
  if (useAnchors)
    for (const Rectangle& rectangle : rectangles) obstacles.push_back(rectangle.getAnchorBox());
  return RectangleQuadTree(obstacles);
}

static Box placeAfterTurn(Rectangle rectangle, double radians) {
  rectangle.angle += radians;
  return rectangle.convertToRect();
}

// Each is judged against where all were before. False when none has turned.
static bool turnAll(std::vector<Rectangle>& rectangles, const RectangleGradientDescent::Settings& settings) {
  const RectangleQuadTree tree = collectObstacles(rectangles, settings.useAnchors);
  const double turn = settings.step / 2;
  bool hasTurned = false;
  for (std::size_t i = 0; i < rectangles.size(); ++i) {
    const auto overlapAfter = [&](double radians) {
      return tree.calcOverlappingArea(i, placeAfterTurn(rectangles[i], radians));
    };
    const double gradient = (overlapAfter(turn) - overlapAfter(-turn)) / settings.step;
    if (!(std::abs(gradient) >= settings.threshold)) continue;
    rectangles[i].angle += gradient > 0 ? -turn : turn;
    hasTurned = true;
  }
  return hasTurned;
}

bool RectangleGradientDescent::optimize(const Settings& settings, const std::function<bool()>& shallStop) {
  for (unsigned i = 0; i < settings.iterations; ++i) {
    if (!turnAll(rectangles, settings)) return true;
    if (shallStop && shallStop()) break;
  }
  return false;
}

void RectangleGradientDescent::jumpToFreePlaces(bool useAnchors) {
  constexpr int directions = 24;
  constexpr double touchingSquarePixels = 30, stride = 2 * std::numbers::pi / directions;
  const RectangleQuadTree tree = collectObstacles(rectangles, useAnchors);
  std::vector<Box> taken;  // since the tree was made
  for (std::size_t i = 0; i < rectangles.size(); ++i) {
    if (tree.calcOverlappingArea(i, rectangles[i].convertToRect()) <= touchingSquarePixels) continue;
    for (int attempt = 1; attempt < directions; ++attempt) {
      const double radians = (attempt + 1) / 2 * (attempt % 2 ? stride : -stride);  // the nearer ones first
      const Box place = placeAfterTurn(rectangles[i], radians);
      const auto meets = [&](const Box& other) { return other.isRectCollided(place); };
      if (tree.calcOverlappingArea(i, place) > touchingSquarePixels || std::ranges::any_of(taken, meets)) continue;
      rectangles[i].angle += radians;
      taken.push_back(place);
      break;
    }
  }
}
