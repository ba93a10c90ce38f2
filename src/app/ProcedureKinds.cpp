/*
 * Gives the procedure manager a factory for each kind of procedure. The manager comes from the
 * context, so it must exist before this is called. The factories are handed over as unique_ptrs;
 * all but the null procedure's receive the context, which they need for planning.
 */
#include "app/ProcedureKinds.h"

#include "planning/IPlanningContext.h"
#include "planning/procedures/ApproachProcedureFactory.h"
#include "planning/procedures/DirectProcedureFactory.h"
#include "planning/procedures/HoldingProcedureFactory.h"
#include "planning/procedures/InterceptProcedureFactory.h"
#include "procedures/ProcedureManager.h"
#include "procedures/kinds/NullProcedureFactory.h"

void addProcedureKinds(IPlanningContext& context) {
  ProcedureManager& manager = context.getProcedureManager();
  manager.addProcedureFactory(std::make_unique<NullProcedureFactory>());
  manager.addProcedureFactory(std::make_unique<DirectProcedureFactory>(context));
  manager.addProcedureFactory(std::make_unique<HoldingProcedureFactory>(context));
  manager.addProcedureFactory(std::make_unique<ApproachProcedureFactory>(context));
  manager.addProcedureFactory(std::make_unique<InterceptProcedureFactory>(context));
}
