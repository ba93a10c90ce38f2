/*
 * Declares the factory for interceptions, which carries the fix and the chosen line from setup()
 * over to Create().
 */
#pragma once

#include "planning/procedures/GeneralProcedureFactory.h"
#include "procedures/kinds/InterceptProcedure.h"

// Makes interceptions of an airway or a radial of a waypoint or a beacon.
class InterceptProcedureFactory : public GeneralProcedureFactory {
 public:
  explicit InterceptProcedureFactory(IPlanningContext& context) : GeneralProcedureFactory(context) {}

  IProcedure::Type getType() const override { return IProcedure::INTERCEPT; }
  bool areProceduresPossible(const IChartElement* element) const override { return isFix(element); }
  Placement setup(const ProcedureOffer& offer) override;
  std::unique_ptr<IProcedure> Create() override;
  std::unique_ptr<IProcedure> CreateFromRecord(IChart* chart, const ProcedureRecord& record) override;

 private:
  ProcedureLocation fix;
  // Changes only when the pilot accepts; if he goes back, the line of the setup before stays.
  InterceptProcedure::Line line;
};
