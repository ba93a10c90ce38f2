/*
 * Supplies legs without a path. Such a leg takes nothing from a chart or a record, so reading one
 * is the same as creating one.
 */
#pragma once

#include "procedures/IProcedureFactory.h"
#include "procedures/kinds/NullProcedure.h"

class NullProcedureFactory : public IProcedureFactory {
 public:
  IProcedure::Type getType() const override { return IProcedure::NULL_PROCEDURE; }
  std::unique_ptr<IProcedure> Create() override { return std::make_unique<NullProcedure>(); }
  std::unique_ptr<IProcedure> CreateFromRecord(IChart*, const ProcedureRecord&) override { return Create(); }
};
