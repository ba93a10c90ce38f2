#pragma once

#include <cmath>

#include "core/math/ChartPosition.h"

// False for what is no number, too. Longitudes are counted both ways round, and an outline may run on beyond
// the end of its count.
inline bool isOnEarth(const ChartPosition& position) {
  constexpr double circleAndAHalf = 540;
  return std::abs(position.latitude) <= 90 && std::abs(position.longitude) <= circleAndAHalf;
}
