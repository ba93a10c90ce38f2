#pragma once

#include "engine/Engine.h"

// Cuts a simple polygon, given as its outline in either direction, into triangles.
class Triangulate {
 public:
  using Points = irr::core::array<irr::core::vector2df>;

  // Positive when the outline runs clockwise on the screen, where y points down.
  static irr::f32 Area(const Points& contour);
  // Appends three points for each triangle, also clockwise. False when the outline is no simple polygon, or
  // when the result has no memory left, which isn't enlarged: the triangles found so far stay.
  static bool Process(const Points& contour, Points& result);
};
