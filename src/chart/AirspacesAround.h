// How to find the airspaces over a place. Both functions are needed: an airspace whose edge passes near the
// position is listed in one of the leaves there, and one whose edges are all farther off isn't.
#pragma once

#include <vector>

#include "chart/IArea.h"

class IChartElementSource;

// The leaves that list what lies within a quarter of a degree.
std::vector<int> findLeavesNear(IChartElementSource& chart, ChartPosition position);

// Airspaces that may enclose the position's leaf, however far off their edges are: their outlines cross the
// parallel through the leaf both west and east of it. Each airspace is listed once, and no element is loaded.
//
// An airspace that touches none of an area's leaves encloses either the whole area or nothing of it, so it is
// enough to ask for one position in the area.
std::vector<AreaEntry> findAirspacesAround(IChartElementSource& chart, ChartPosition position);
