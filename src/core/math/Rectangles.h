// Fitting shapes into rectangles of the screen, and points and lines against them.
#pragma once

#include "engine/Engine.h"

inline irr::core::vector2df toFloatPixel(const irr::core::vector2di& point) {
  return {irr::f32(point.X), irr::f32(point.Y)};
}

// Whether the point lies in the rectangle. Its right and lower edges don't count: they belong to the
// neighbours.
inline bool contains(const irr::core::recti& rectangle, const irr::core::vector2di& point) {
  return rectangle.isPointInside(point) && point.X != rectangle.LowerRightCorner.X &&
         point.Y != rectangle.LowerRightCorner.Y;
}

// The largest square centred in the rectangle.
irr::core::recti fitSquare(const irr::core::recti& rectangle);
// The largest rectangle of the shape `ratio` (width / height) centred in the rectangle. When the ratio isn't
// positive, as that of a picture without a size, this is the rectangle itself.
irr::core::recti fitRatio(const irr::core::recti& rectangle, float ratio);

// The rectangle without a margin of that width along its edges.
irr::core::rectf shrink(const irr::core::recti& rectangle, float margin);

// Points on an edge, or closer to it than rounding allows to tell, count as outside.
bool isPointInTriangle(const irr::core::vector2df& point, const irr::core::vector2df& a,
                       const irr::core::vector2df& b, const irr::core::vector2df& c);

// On which sides of the limits a point lies: the sum of 1 for left of them, 2 for right, 4 for below the
// lowest y and 8 for above the highest; 0 inside.
int ComputeOutCode(int x, int y, int xMinimum, int xMaximum, int yMinimum, int yMaximum);
// Shortens the line to its part within the limits; false when none of it lies there.
bool clipLine(int& x0, int& y0, int& x1, int& y1, int xMinimum, int xMaximum, int yMinimum, int yMaximum);
