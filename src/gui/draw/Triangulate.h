#pragma once

#include "engine/Engine.h"

// Cuts a simple polygon, given as its outline in either direction, into triangles.
class Triangulate {
 public:
  using Points = irr::core::array<irr::core::vector2df>;

  // Positive when the outline runs clockwise on the screen, where y points down.
  static irr::f32 Area(const Points& contour);
  // Appends three points for each triangle, in clockwise order. False when the outline is no simple polygon,
  // or when the memory that `result` has reserved is full. The triangles found until then stay in it.
  static bool Process(const Points& contour, Points& result);
};
