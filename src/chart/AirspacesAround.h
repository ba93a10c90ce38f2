#pragma once

#include <vector>

#include "chart/IArea.h"

class IChartElementSource;

// Airspaces that may enclose the position, however far off their edges are: these cross its parallel both
// west and east of it. Each once; loads none.
//
// A leaf lists no airspace that only encloses it. Where one touches none of the leaves of an area, it
// encloses all of that or nothing: so one position in the area is enough to ask for.
std::vector<AreaEntry> findAirspacesAround(IChartElementSource& chart, ChartPosition position);
