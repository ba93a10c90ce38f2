/*
 * Builds a leg straight to one chart element, whose index setup() keeps for Create().
 */
#include "planning/procedures/DirectProcedureFactory.h"

#include "chart/elements/IChartElement.h"
#include "planning/IPlanningContext.h"
#include "procedures/kinds/DirectProcedure.h"

bool DirectProcedureFactory::areProceduresPossible(const IChartElement* element) const {
  // isFix() copes with a missing element, but the test for an airport needs its own check.
  return isFix(element) || (element && element->getType() == IChartElement::AIRPORT);
}

IProcedureFactory::Placement DirectProcedureFactory::setup(const ProcedureOffer& offer) {
  chartIndex = offer.chartElementIndex;
  return AFTER_CURRENT;
}

std::unique_ptr<IProcedure> DirectProcedureFactory::Create() {
  // The element is looked up again, so an index that no longer leads to one gives no leg.
  return getElement(chartIndex) ? std::make_unique<DirectProcedure>(context.getChart(), chartIndex, this)
                                : nullptr;
}

std::unique_ptr<IProcedure> DirectProcedureFactory::CreateFromRecord(IChart* chart,
                                                                     const ProcedureRecord& record) {
  return std::make_unique<DirectProcedure>(chart, record);
}
