#pragma once

#include <iterator>

// Whether the point lies within the closed outline: a ray from it crosses an odd number of edges. Points have
// the members X and Y; fewer than three enclose nothing.
template <class Point, class Outline>
bool isInsidePolygon(const Point& point, const Outline& outline) {
  if (std::size(outline) < 3) return false;
  bool isInside = false;
  const auto* from = &*std::prev(std::end(outline));
  for (const auto& to : outline) {
    if ((from->Y > point.Y) != (to.Y > point.Y)) {
      const double share = (double(point.Y) - from->Y) / (double(to.Y) - from->Y);
      if (point.X < from->X + share * (double(to.X) - from->X)) isInside = !isInside;
    }
    from = &to;
  }
  return isInside;
}
