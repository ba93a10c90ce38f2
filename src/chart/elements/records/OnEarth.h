#pragma once

#include <cmath>

#include "core/math/ChartPosition.h"

// Whether a stored position can be one on earth; false for NaN, too. Longitudes are stored from -180 to 180
// or from 0 to 360, and an outline may run on beyond the end of either range.
inline bool isOnEarth(const ChartPosition& position) {
  constexpr double circleAndAHalf = 540;
  return std::abs(position.latitude) <= 90 && std::abs(position.longitude) <= circleAndAHalf;
}
