#pragma once

#include <optional>

#include "core/math/ChartPosition.h"

class GridCache;

// The highest sample of the finest level, in metres, within 11 km north, south, east and west: the near mesh
// reaches 10 km, and lags behind the aircraft. Nothing without such a sample, nor round a pole.
std::optional<int> findHighestMeasured(const ChartPosition& centre, GridCache& tiles);
