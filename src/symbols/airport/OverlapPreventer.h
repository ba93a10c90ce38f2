#pragma once

#include <vector>

#include "engine/Engine.h"

struct OverlapRecord {
  irr::core::rect<double> rectangle;
  double mass = 1;  // a heavier one gives way less
};

// Pushes a few boxes apart, each pair along the axis on which the way is shorter.
struct OverlapPreventer {
  // Ends before `mostSweeps` when nothing moves any more.
  void pushApart(int mostSweeps);

  std::vector<OverlapRecord> records;
};

irr::core::rect<double> toDoubleRectangle(const irr::core::recti& rectangle);
// Halves are rounded away from zero.
irr::core::recti toPixelRectangle(const irr::core::rect<double>& rectangle);
