#pragma once

#include "planning/procedures/GeneralProcedureFactory.h"

// Makes direct legs to a waypoint, a beacon or an airport, without a dialog.
class DirectProcedureFactory : public GeneralProcedureFactory {
 public:
  explicit DirectProcedureFactory(IPlanningContext& context) : GeneralProcedureFactory(context) {}

  IProcedure::Type getType() const override { return IProcedure::DIRECT; }
  bool areProceduresPossible(const IChartElement* element) const override;
  Placement setup(const ProcedureOffer& offer) override;
  std::unique_ptr<IProcedure> Create() override;
  std::unique_ptr<IProcedure> CreateFromRecord(IChart* chart, const ProcedureRecord& record) override;

 private:
  int chartIndex = 0;
};
