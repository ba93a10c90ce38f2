/*
 * Converts between positions and pixels by one linear rule: the distance from the centre in
 * degrees, divided by the degrees per pixel, counted from the middle of the rectangle. Differences
 * of longitude are wrapped, so that a map across 180 degrees stays whole. The other questions,
 * whether something is inside and which area to load, build on this rule and on the margin.
 */
#include "symbols/MapProjection.h"

#include <algorithm>
#include <cmath>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"

using irr::f32;
using irr::core::rectf;
using irr::core::vector2df;
using irr::core::vector2di;

vector2di roundToPixel(const vector2df& point) {
  return {irr::s32(std::lround(point.X)), irr::s32(std::lround(point.Y))};
}

vector2df MapProjection::toPixel(const ChartPosition& position) const {
  // With the centre at 179 degrees, 0.01 degrees per pixel and a width of 800, a longitude of -179
  // lies 2 degrees east, at x = 600.
  return {f32(size.Width / 2.0 + longitudeDiff(position.longitude, centre.longitude) / longitudePerPixel),
          f32(size.Height / 2.0 + (centre.latitude - position.latitude) / latitudePerPixel)};
}

vector2di MapProjection::toWholePixel(const ChartPosition& position) const {
  return roundToPixel(toPixel(position));
}

void MapProjection::toPixels(const std::vector<ChartPosition>& positions,
                             irr::core::array<vector2df>& pixels) const {
  pixels.set_used(positions.size());
  for (irr::u32 i = 0; i < pixels.size(); ++i) pixels[i] = toPixel(positions[i]);
}

rectf MapProjection::toPixels(const ChartRectangle& rectangle) const {
  const auto& [northWest, southEast] = rectangle;
  const double width = Angle0to360Inclusive(southEast.longitude - northWest.longitude);
  // Only the middle is wrapped, and both edges are laid out from it. Seen from a centre at 0, an
  // area from 0 to 200 has its middle at 100 and its edges at 0 and 200; wrapped by itself, the
  // east edge would jump to -160.
  const double middle = longitudeDiff(northWest.longitude + width / 2, centre.longitude);
  const auto toX = [&](double east) { return f32(size.Width / 2.0 + east / longitudePerPixel); };
  return {toX(middle - width / 2), toPixel(northWest).Y, toX(middle + width / 2), toPixel(southEast).Y};
}

ChartPosition MapProjection::toPosition(const vector2df& pixel) const {
  // The latitude isn't limited: a pixel far above the map can give more than 90 degrees.
  return {Angle180(centre.longitude + (pixel.X - size.Width / 2.0) * longitudePerPixel),
          centre.latitude - (pixel.Y - size.Height / 2.0) * latitudePerPixel};
}

bool MapProjection::isInside(const ChartPosition& position) const {
  return rectf(-margin, -margin, size.Width + margin, size.Height + margin).isPointInside(toPixel(position));
}

bool MapProjection::overlaps(const rectf& box) const {
  // Touching an edge counts as overlapping, and the margin isn't included. The box must have its
  // upper left corner first.
  return box.LowerRightCorner.X >= 0 && box.UpperLeftCorner.X <= size.Width && box.LowerRightCorner.Y >= 0 &&
         box.UpperLeftCorner.Y <= size.Height;
}

vector2df MapProjection::toPixelOrBeyondEdge(const ChartPosition& position, const ChartPosition& from) const {
  if (isInside(position)) return toPixel(position);
  const double bearing = calcBearing(from, position) / degreesPerRadian;
  // No two points of the rectangle are farther apart than its diagonal, so the line leaves it if
  // `from` lies within: at 800 x 600 it is 1000 pixels long.
  const double diagonal = std::hypot(size.Width, size.Height);
  return toPixel(from) + vector2df(std::sin(bearing) * diagonal, -std::cos(bearing) * diagonal);
}

ChartRectangle MapProjection::getAround(double halfWidth, double halfHeight) const {
  constexpr double widestHalf = 179.999;  // the two meridians must not meet
  const double east = std::min(halfWidth * longitudePerPixel, widestHalf);
  const double north = halfHeight * latitudePerPixel;
  // The west longitude can be the larger number: 4 degrees round a centre at 1 give 357 to 5. Near
  // a pole just one side is cut: 4 degrees round 87 give 89 and 83.
  return {{Angle0to360(centre.longitude - east), std::min(centre.latitude + north, highestLatitude)},
          {Angle0to360(centre.longitude + east), std::max(centre.latitude - north, -highestLatitude)}};
}

ChartRectangle MapProjection::getBoundsWithMargin() const {
  return getAround(size.Width / 2.0 + margin, size.Height / 2.0 + margin);
}
