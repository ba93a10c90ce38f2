// What the pilot can do with a chart element from the map. Each may wait in a dialog.
#pragma once

#include "chart/elements/IChartElement.h"

class IPlanningContext;

// Makes the way to it the current leg.
void chooseProcedure(IPlanningContext& context, int elementIndex);
// One of his own, through its form.
void createElement(IPlanningContext& context, IChartElement::Type type, const ChartPosition& position);
