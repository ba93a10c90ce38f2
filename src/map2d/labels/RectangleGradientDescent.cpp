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

// Moves the middle of a span as little as needed for the span to lie between `low` and `high`.
static double keepWithin(double middle, double length, double low, double high) {
  return std::max(std::min(middle, high - length / 2), low + length / 2);
}

// The rectangle first lies on a circle round the anchor on which the two boxes can't meet, and is then pulled
// in until it touches the anchor's box.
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

// Each rectangle's index is also its place in the tree.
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

// Turns all rectangles by one step, each judged against the places of the others before the step. False when
// none has turned.
static bool turnAll(std::vector<Rectangle>& rectangles, const RectangleGradientDescent::Settings& settings) {
  const RectangleQuadTree tree = collectObstacles(rectangles, settings.useAnchors);
  const double turn = settings.step / 2;
  bool hasTurned = false;
  for (std::size_t i = 0; i < rectangles.size(); ++i) {
    if (rectangles[i].isEmpty()) continue;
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

// Whether the rectangle lies along a side of its anchor's box. A name that touches only a corner of its
// symbol is easily taken for the next symbol's name.
static bool facesAnchor(const Box& place, const Rectangle& rectangle) {
  constexpr double slack = 0.5;
  const irr::core::vector2d<double> away =
      place.getCenter() - irr::core::vector2d<double>(rectangle.x, rectangle.y);
  return std::abs(away.X) <= rectangle.width / 2 + slack || std::abs(away.Y) <= rectangle.height / 2 + slack;
}

// The smallest turn to a place that fits; 0 if the present one does.
static std::optional<double> findTurn(const Rectangle& rectangle, const auto& fits) {
  constexpr int directions = 24;
  for (int attempt = 0; attempt < directions; ++attempt) {
    const double radians = (attempt + 1) / 2 * (attempt % 2 ? 2 : -2) * std::numbers::pi / directions;
    if (fits(placeAfterTurn(rectangle, radians))) return radians;
  }
  return std::nullopt;
}

void RectangleGradientDescent::jumpToFreePlaces(bool useAnchors) {
  constexpr double touchingSquarePixels = 30;
  const RectangleQuadTree tree = collectObstacles(rectangles, useAnchors);
  std::vector<Box> taken;  // places taken by jumps, which the tree doesn't know
  for (std::size_t i = 0; i < rectangles.size(); ++i) {
    Rectangle& rectangle = rectangles[i];
    const auto isFree = [&](const Box& place) {
      return tree.calcOverlappingArea(i, place) <= touchingSquarePixels &&
             std::ranges::none_of(taken, [&](const Box& other) { return other.isRectCollided(place); });
    };
    if (rectangle.isEmpty()) continue;
    std::optional<double> turn =
        findTurn(rectangle, [&](const Box& place) { return facesAnchor(place, rectangle) && isFree(place); });
    if (!turn) turn = findTurn(rectangle, isFree);
    if (turn.value_or(0) == 0) continue;
    rectangle.angle += *turn;
    taken.push_back(rectangle.convertToRect());
  }
}
