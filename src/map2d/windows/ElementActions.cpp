/*
 * Hands the pilot's choice of an element on to the planning context, or opens the form for a new
 * one.
 */
#include "map2d/windows/ElementActions.h"

#include "chart/IChart.h"
#include "chart/elements/IChartElementFactory.h"
#include "planning/IPlanningContext.h"

void chooseProcedure(IPlanningContext& context, int elementIndex) {
  context.requestNewProcedure(elementIndex);
}

void createElement(IPlanningContext& context, IChartElement::Type type, const ChartPosition& position) {
  // Without a chart or a factory for this type, nothing happens.
  IChart* chart = context.getChart();
  if (const IChartElementFactory* factory = chart ? chart->getChartElementFactory(type) : nullptr)
    factory->edit(context, context, std::nullopt, position);
}
