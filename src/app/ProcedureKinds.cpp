#include "app/ProcedureKinds.h"

#include "planning/IPlanningContext.h"
#include "planning/procedures/DirectProcedureFactory.h"
#include "procedures/ProcedureManager.h"
#include "procedures/kinds/NullProcedureFactory.h"

void addProcedureKinds(IPlanningContext& context) {
  ProcedureManager& manager = context.getProcedureManager();
  manager.addProcedureFactory(std::make_unique<NullProcedureFactory>());
  manager.addProcedureFactory(std::make_unique<DirectProcedureFactory>(context));
}
