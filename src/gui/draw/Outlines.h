// Outlines in pixels, with y downward, as they are made ready for drawing.
#pragma once

#include "engine/Engine.h"

// Takes out, in place, the points that nobody would miss: where the outline runs exactly straight on, where
// two neighbours are near and where it turns back on itself. `tolerance` is an area in square pixels, about
// the square of the distance that counts as near. The ends of an open outline stay.
void optimizePolygon(irr::core::array<irr::core::vector2df>& points, irr::f32 tolerance, bool closed);

// Makes the outline ready for a stroke of that width: leaves out points that fall together, and sets one more
// on both sides of each corner sharper than a right angle, so that the stroke is narrowed only near it.
void preprocessPoly(const irr::core::array<irr::core::vector2df>& in,
                    irr::core::array<irr::core::vector2df>& out, irr::f32 width, irr::f32 alignment,
                    bool closed);

// Points along an arc, its ends included. Degrees: 0 lies left of the centre, 90 above it, clockwise. Angles
// a full circle apart are the same, so a whole circle has no arc: draw it as a closed outline.
void fillArc(irr::core::array<irr::core::vector2df>& points, const irr::core::vector2df& centre,
             irr::f32 radius, irr::f32 startAngle, irr::f32 endAngle, irr::f32 angularStep);
