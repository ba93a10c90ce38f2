#pragma once

#include <vector>

#include "core/math/ChartPosition.h"
#include "core/math/Rectangles.h"
#include "engine/Engine.h"

// The area between two parallels and two meridians, eastward from the first meridian to the second.
struct ChartRectangle {
  ChartPosition northWest, southEast;
};

// Lays the chart onto a rectangle of pixels, north up: x grows evenly with the longitude, y falls evenly with
// the latitude. Longitudes may be given in any range, and the rectangle may lie across 180 degrees.
struct MapProjection {
  static constexpr double highestLatitude = 89;  // nearer to a pole, no map can be drawn like this

  // Not clipped: a position outside the rectangle gets a pixel outside.
  irr::core::vector2df toPixel(const ChartPosition& position) const;
  irr::core::vector2di toWholePixel(const ChartPosition& position) const;
  // Writes into `pixels`, whose memory is used again.
  void toPixels(const std::vector<ChartPosition>& positions,
                irr::core::array<irr::core::vector2df>& pixels) const;
  // The result is in one piece, also for an area that reaches half round the earth.
  irr::core::rectf toPixels(const ChartRectangle& rectangle) const;
  // The longitude is in [-180, 180].
  ChartPosition toPosition(const irr::core::vector2df& pixel) const;

  // Whether the position lies in the rectangle, or so near that a symbol there can reach into it.
  bool isInside(const ChartPosition& position) const;
  // Whether any of the box, in pixels, lies in the rectangle.
  bool overlaps(const irr::core::rectf& box) const;
  // The position's pixel where it is inside. Else a point outside in its direction as seen from `from`, to
  // which a line can be drawn.
  irr::core::vector2df toPixelOrBeyondEdge(const ChartPosition& position, const ChartPosition& from) const;

  // The area within so many pixels of the centre, for questions to the chart: its longitudes are in [0, 360).
  ChartRectangle getAround(double halfWidth, double halfHeight) const;
  ChartRectangle getBoundsWithMargin() const;

  ChartPosition centre;
  double longitudePerPixel = 1, latitudePerPixel = 1;
  irr::core::dimension2di size;
  int margin = 0;  // pixels
};

// Halves are rounded away from zero.
irr::core::vector2di roundToPixel(const irr::core::vector2df& point);
