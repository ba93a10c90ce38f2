#pragma once

#include "planning/procedures/ApproachDialog.h"
#include "planning/procedures/GeneralProcedureFactory.h"
#include "procedures/kinds/ApproachRunway.h"

// Makes finals and traffic patterns to each end of each runway of an airport.
class ApproachProcedureFactory : public GeneralProcedureFactory {
 public:
  explicit ApproachProcedureFactory(IPlanningContext& context) : GeneralProcedureFactory(context) {}

  IProcedure::Type getType() const override { return IProcedure::APPROACH; }
  bool areProceduresPossible(const IChartElement* element) const override;
  std::vector<ProcedureOffer> getPossibleProcedures(const IChartElement* element, int index) override;
  void renderPreview(const ProcedureOffer& offer, const irr::core::recti& area) override;
  Placement setup(const ProcedureOffer& offer) override;
  std::unique_ptr<IProcedure> Create() override;
  std::unique_ptr<IProcedure> CreateFromRecord(IChart* chart, const ProcedureRecord& record) override;

 private:
  // Null unless the airport exists and has that runway.
  const AirportElement* findAirport(const ApproachRunway& end) const;

  ApproachRunway approachRunway;
  ApproachChoice choice;
};
