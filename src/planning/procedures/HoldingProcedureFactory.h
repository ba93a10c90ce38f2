/*
 * Declares the factory for holdings, which keeps the fix and the pattern between setup(), where
 * the pilot settles them, and Create(), which builds the leg from them.
 */
#pragma once

#include "planning/procedures/GeneralProcedureFactory.h"
#include "procedures/kinds/HoldingProcedure.h"

// Makes holdings at a waypoint, at a beacon, or right where the aircraft is.
class HoldingProcedureFactory : public GeneralProcedureFactory {
 public:
  explicit HoldingProcedureFactory(IPlanningContext& context) : GeneralProcedureFactory(context) {}

  IProcedure::Type getType() const override { return IProcedure::HOLDING; }
  // Null stands for the aircraft's own position, so it is allowed here.
  bool areProceduresPossible(const IChartElement* element) const override {
    return !element || isFix(element);
  }
  std::vector<ProcedureOffer> getPossibleProcedures(const IChartElement* element, int index) override;
  Placement setup(const ProcedureOffer& offer) override;
  std::unique_ptr<IProcedure> Create() override;
  std::unique_ptr<IProcedure> CreateFromRecord(IChart* chart, const ProcedureRecord& record) override;

 private:
  double proposeCourse() const;

  ProcedureLocation fix;
  HoldingProcedure::Pattern pattern;
};
