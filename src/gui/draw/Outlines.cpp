#include "gui/draw/Outlines.h"

#include <algorithm>
#include <cmath>

#include "core/math/Angles.h"

using irr::f32;
using irr::u32;
using irr::core::vector2df;
using Points = irr::core::array<vector2df>;

namespace {

f32 cross(const vector2df& a, const vector2df& b) { return a.X * b.Y - a.Y * b.X; }

bool isNeedless(const vector2df& previous, const vector2df& point, const vector2df& next, f32 tolerance) {
  const vector2df back = previous - point, ahead = next - point;
  const f32 product = back.getLength() * ahead.getLength();
  const bool fallsTogether = product < 0.000001f;
  const bool runsStraight = cross(back, ahead) == 0;
  // Almost `product` where the outline runs nearly straight on, and almost 0 where it turns back.
  const f32 weight = (product - back.dotProduct(ahead)) / 2;
  return fallsTogether || runsStraight || weight < tolerance;
}

// The index of the next point that doesn't fall together with the one at `index`. In a closed outline it may
// exceed the last index, and is then counted on from the first point.
u32 nextDistinct(const Points& points, u32 index, f32 negligible) {
  const u32 count = points.size();
  u32 next = index + 1;
  while (next < index + count && points[next % count].getDistanceFrom(points[index]) <= negligible) ++next;
  return next;
}

// How far the inner edges of a stroke run into one another beside a corner sharper than a right angle; 0
// beside a wider one. The two directions lead away from the corner.
f32 innerOverlap(const vector2df& back, const vector2df& ahead, f32 leftWidth, f32 rightWidth) {
  const f32 cosine = back.dotProduct(ahead), sine = cross(back, ahead);
  if (cosine <= 0) return 0;
  constexpr f32 longest = 6;  // otherwise a line that runs back on itself would be thin all the way
  const f32 innerWidth = sine > 0 ? leftWidth : rightWidth;
  return innerWidth * std::min((1 + cosine) / std::abs(sine), longest);
}

}  // namespace

void optimizePolygon(Points& points, f32 tolerance, bool closed) {
  const u32 count = points.size();
  if (count <= 2) return;
  const u32 first = closed ? 0 : 1, end = closed ? count : count - 1;
  u32 kept = first;
  for (u32 i = first; i < end; ++i) {
    const vector2df next = points[(i + 1) % count];
    points[kept++] = points[i];
    const auto isLastNeedless = [&] {
      const vector2df& previous = points[kept > 1 ? kept - 2 : count - 1];
      return isNeedless(previous, points[kept - 1], next, tolerance);
    };
    while (kept > first && isLastNeedless()) --kept;
  }
  if (!closed) points[kept++] = points[count - 1];
  points.set_used(kept);
}

void prepareForStroke(const Points& in, Points& out, f32 width, f32 alignment, bool closed) {
  out.set_used(0);
  const u32 count = in.size();
  if (count < 2) return;
  const f32 leftWidth = width * std::clamp(alignment, 0.01f, 0.99f), rightWidth = width - leftWidth;
  const f32 negligible = 0.01f * width;

  vector2df previous = closed ? in.getLast() : in[0];
  if (!closed) out.push_back(previous);
  for (u32 i = closed ? 0 : 1, following; i < count; i = following) {
    following = nextDistinct(in, i, negligible);
    const bool isEnd = !closed && following >= count;
    const vector2df corner = in[i], next = isEnd ? corner : in[following % count];
    const f32 before = previous.getDistanceFrom(corner), after = next.getDistanceFrom(corner);
    if (before <= negligible) continue;
    const vector2df back = (previous - corner).normalize(), ahead = (next - corner).normalize();
    const f32 overlap = innerOverlap(back, ahead, leftWidth, rightWidth);

    if (overlap > 0 && before > overlap + negligible) out.push_back(corner + back * overlap);
    out.push_back(previous = corner);
    if (overlap > 0 && after > overlap + negligible) out.push_back(previous = corner + ahead * overlap);
  }
}

void fillArc(Points& points, const vector2df& centre, f32 radius, f32 startAngle, f32 endAngle,
             f32 angularStep) {
  points.set_used(0);
  const double start = Angle0to360(startAngle), end = Angle0to360(endAngle);
  const double sweep = start > end ? end + 360 - start : end - start;
  const u32 steps = u32(sweep / angularStep) + 1;
  for (u32 i = 0; i <= steps; ++i) {
    const double angle = (start + sweep * i / steps) / degreesPerRadian;
    points.push_back(centre - vector2df(std::cos(angle), std::sin(angle)) * radius);
  }
}
