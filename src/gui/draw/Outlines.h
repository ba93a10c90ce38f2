// Prepares outlines for drawing. Points are pixels, with y downward.
#pragma once

#include "engine/Engine.h"

// Removes points that make no visible difference: where the outline runs exactly straight on, where two
// neighbours are near each other, and where the outline turns back on itself. `tolerance` is in square
// pixels, about the square of the distance that counts as near. The ends of an open outline stay.
void optimizePolygon(irr::core::array<irr::core::vector2df>& points, irr::f32 tolerance, bool closed);

// Prepares an outline for a stroke of that width. Points that fall together are left out. A corner sharper
// than a right angle gets another point on both sides, so that the stroke is narrowed only near the corner.
void prepareForStroke(const irr::core::array<irr::core::vector2df>& in,
                      irr::core::array<irr::core::vector2df>& out, irr::f32 width, irr::f32 alignment,
                      bool closed);

// Fills in points along an arc, including its ends. Angles are in degrees, clockwise: 0 lies left of the
// centre, 90 above it. Angles that differ by 360 are the same, so an arc can't be a whole circle: draw that
// as a closed outline.
void fillArc(irr::core::array<irr::core::vector2df>& points, const irr::core::vector2df& centre,
             irr::f32 radius, irr::f32 startAngle, irr::f32 endAngle, irr::f32 angularStep);
