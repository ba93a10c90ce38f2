/*
 * Sets up interceptions at a fix and makes their legs. setup() finds the fix and the airways there
 * and stores the pilot's choice, from which Create() then builds the leg.
 */
#include "planning/procedures/InterceptProcedureFactory.h"

#include "chart/IChart.h"
#include "planning/IPlanningContext.h"
#include "planning/procedures/InterceptDialog.h"

IProcedureFactory::Placement InterceptProcedureFactory::setup(const ProcedureOffer& offer) {
  setGeneralStandardValues();
  fix = ProcedureLocation::of(context.getChart(), offer.chartElementIndex);
  if (!fix.isKnown) return NOWHERE;
  InterceptDialog dialog(context, fix.label, findConnectedAirways(*context.getChart(), fix.position));
  const Placement placement = dialog.run();
  // When he goes back, no airway may be selected, and getLine() would then use -1 as an index.
  if (placement != NOWHERE) line = dialog.getLine();
  return placement;
}

std::unique_ptr<IProcedure> InterceptProcedureFactory::Create() {
  return fix.isKnown ? std::make_unique<InterceptProcedure>(fix, line, this) : nullptr;
}

std::unique_ptr<IProcedure> InterceptProcedureFactory::CreateFromRecord(IChart* chart,
                                                                        const ProcedureRecord& record) {
  return std::make_unique<InterceptProcedure>(chart, record);
}
