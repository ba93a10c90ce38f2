/*
 * Separates overlapping boxes in repeated sweeps over all ordered pairs. Each push is worked out
 * from the corners of one box that lie inside the other, and is applied at once, so later pairs in
 * the same sweep see the new places. Two helpers convert between pixels and the fractions that the
 * pushing needs.
 */
#include "symbols/airport/OverlapPreventer.h"

#include <cmath>

using Rectangle = irr::core::rect<double>;
using Vector = irr::core::vector2d<double>;

// The shorter way that takes a point out of the box, to the side of `direction`.
static Vector calculateForce(const Rectangle& box, const Vector& point, const Vector& direction) {
  const double x = (direction.X > 0 ? box.LowerRightCorner : box.UpperLeftCorner).X - point.X;
  const double y = (direction.Y > 0 ? box.LowerRightCorner : box.UpperLeftCorner).Y - point.Y;
  return std::abs(y) <= std::abs(x) ? Vector(0, y) : Vector(x, 0);
}

// Half of the mean way that takes the corners of b out of a.
static Vector calculatePush(const Rectangle& a, const Rectangle& b) {
  Vector push;
  int corners = 0;
  for (const double x : {b.UpperLeftCorner.X, b.LowerRightCorner.X})
    for (const double y : {b.UpperLeftCorner.Y, b.LowerRightCorner.Y})
      if (a.isPointInside({x, y})) {
        push += calculateForce(a, {x, y}, b.getCenter() - a.getCenter());
        ++corners;
      }
  // Each box takes half the way. With a from (0, 0) to (10, 10) and b from (9, 2) to (19, 8), two
  // corners each need (1, 0), so the push is (2, 0) / 4 = (0.5, 0).
  return corners ? push / (2. * corners) : push;
}

void OverlapPreventer::pushApart(int mostSweeps) {
  bool hasMoved = true;
  for (int sweep = 0; sweep < mostSweeps && hasMoved; ++sweep) {
    hasMoved = false;
    for (OverlapRecord& a : records)
      for (OverlapRecord& b : records) {
        // A box holds its own corners, so without this test hasMoved would stay true and no sweep
        // would be the last. Both orders of a pair are needed, since a small box may lie inside a
        // larger one.
        const Vector push = &a == &b ? Vector() : calculatePush(a.rectangle, b.rectangle);
        a.rectangle -= push / a.mass;
        b.rectangle += push / b.mass;
        hasMoved |= push.getLengthSQ() > 0;
      }
  }
}

Rectangle toDoubleRectangle(const irr::core::recti& r) {
  return Rectangle(r.UpperLeftCorner.X, r.UpperLeftCorner.Y, r.LowerRightCorner.X, r.LowerRightCorner.Y);
}

irr::core::recti toPixelRectangle(const Rectangle& r) {
  // Each corner is rounded by itself, so the size can change: 0.4 to 10.5 becomes 0 to 11.
  return irr::core::recti(std::lround(r.UpperLeftCorner.X), std::lround(r.UpperLeftCorner.Y),
                          std::lround(r.LowerRightCorner.X), std::lround(r.LowerRightCorner.Y));
}
