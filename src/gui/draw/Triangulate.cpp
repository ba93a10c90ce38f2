#include "gui/draw/Triangulate.h"

#include <algorithm>
#include <vector>

using irr::f32;
using irr::u32;
using irr::core::vector2df;

namespace {

// Positive when c lies on the right of the way from a to b, on the screen.
f32 turn(const vector2df& a, const vector2df& b, const vector2df& c) {
  return (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
}

// A point on an edge counts as inside. The edge from c to a is tested first: when the triangle is an ear, it
// rules out most points.
bool InsideTriangle(const vector2df& a, const vector2df& b, const vector2df& c, const vector2df& point) {
  return turn(c, a, point) >= 0 && turn(a, b, point) >= 0 && turn(b, c, point) >= 0;
}

// The outline in clockwise order. A point that repeats its neighbour is left out, since no triangle could be
// cut off at either of the two.
std::vector<vector2df> clockwiseRing(const Triangulate::Points& contour) {
  std::vector<vector2df> ring(contour.const_pointer(), contour.const_pointer() + contour.size());
  if (Triangulate::Area(contour) <= 0) std::ranges::reverse(ring);
  ring.erase(std::unique(ring.begin(), ring.end()), ring.end());
  while (ring.size() > 1 && ring.front() == ring.back()) ring.pop_back();
  return ring;
}

// Whether the triangle of three neighbouring corners lies wholly within the polygon, so that it can be cut
// off.
bool isEar(const std::vector<vector2df>& ring, u32 before, u32 corner, u32 after) {
  constexpr f32 leastTurn = 1e-10f;
  const vector2df a = ring[before], b = ring[corner], c = ring[after];
  if (turn(a, b, c) < leastTurn) return false;
  for (u32 i = 0; i < ring.size(); ++i)
    if (i != before && i != corner && i != after && InsideTriangle(a, b, c, ring[i])) return false;
  return true;
}

}  // namespace

f32 Triangulate::Area(const Points& contour) {
  double twiceArea = 0;  // in single precision, even the sign would be lost for points far outside the screen
  for (u32 i = 0; i < contour.size(); ++i) {
    const vector2df& from = contour[i > 0 ? i - 1 : contour.size() - 1];
    const vector2df& to = contour[i];
    twiceArea += double(from.X) * to.Y - double(to.X) * from.Y;
  }
  return f32(twiceArea / 2);
}

bool Triangulate::Process(const Points& contour, Points& result) {
  std::vector<vector2df> ring = clockwiseRing(contour);
  if (ring.size() < 3) return false;
  u32 before = ring.size() - 1, failures = 0;
  while (ring.size() > 2) {
    const u32 count = ring.size();
    before %= count;
    const u32 corner = (before + 1) % count, after = (before + 2) % count;
    if (isEar(ring, before, corner, after)) {
      if (result.size() + 3 > result.allocated_size()) return false;
      for (const u32 i : {before, corner, after}) result.push_back(ring[i]);
      ring.erase(ring.begin() + corner);
      failures = 0;
    } else if (++failures == 2 * count) {
      return false;
    }
    before = corner;
  }
  return true;
}
