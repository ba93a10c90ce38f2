#pragma once

#include <vector>

#include "chart/IArea.h"

class IChartElementSource;

// Airspaces that may enclose the position, however far off their edges are: their outlines cross the
// position's parallel both west and east of it. Each airspace is listed once, and no element is loaded.
//
// A leaf doesn't list an airspace that only encloses it. An airspace that touches none of an area's leaves
// encloses either the whole area or nothing of it, so it is enough to ask for one position in the area.
std::vector<AreaEntry> findAirspacesAround(IChartElementSource& chart, ChartPosition position);
