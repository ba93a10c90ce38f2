#pragma once

#include <vector>

#include "core/math/ChartPosition.h"

// One point of a path to fly.
struct CourseElement {
  ChartPosition position;  // its longitude may lie outside of -180 to 180
  double altitudeMetres = 0;
  double direction = 0;    // the course flown there, degrees true
  bool highlight = false;  // on the way to the procedure proper: drawn in the colour of entries
};

// A path: its points in flying order, joined by straight pieces. Neighbours may lie at the same place.
using CourseList = std::vector<CourseElement>;
