/*
 * Offers an approach to both ends of each runway, asks the pilot for its shape, and builds the
 * leg. An offer carries the runway as text, and setup() turns that into the members from which
 * Create() works, so setup() must come first. The airport is looked up again at each step instead
 * of being kept, and a step that doesn't find it makes no leg.
 */
#include "planning/procedures/ApproachProcedureFactory.h"

#include "chart/elements/AirportElement.h"
#include "chart/elements/airport/RunwayEnds.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "gui/windows/MessageBox.h"
#include "planning/IPlanningContext.h"
#include "planning/procedures/ApproachPreview.h"
#include "procedures/kinds/FinalApproach.h"
#include "procedures/kinds/TrafficPatternApproach.h"

// "RWY" is an index into the airport's runways, not the number painted on them. Both keys must be
// there, as at() throws otherwise; getPossibleProcedures() writes them.
static ApproachRunway readOffer(const ProcedureOffer& offer) {
  return {offer.chartElementIndex, convertStringTo<int>(offer.parameters.at("RWY")),
          offer.parameters.at("otherSide") == "0"};
}

const AirportElement* ApproachProcedureFactory::findAirport(const ApproachRunway& end) const {
  const auto* airport = elementAs<AirportElement>(getElement(end.airportIndex));
  return airport && end.runwayIndex < std::ssize(airport->runways) ? airport : nullptr;
}

bool ApproachProcedureFactory::areProceduresPossible(const IChartElement* element) const {
  return elementAs<AirportElement>(element);
}

std::vector<ProcedureOffer> ApproachProcedureFactory::getPossibleProcedures(const IChartElement* element,
                                                                            int index) {
  std::vector<ProcedureOffer> offers;
  const auto* airport = elementAs<AirportElement>(element);
  // An airport with two runways gives four offers, and any other element gives none, since the
  // condition tests the airport first.
  for (std::size_t runway = 0; airport && runway < airport->runways.size(); ++runway)
    for (const bool firstEnd : {true, false})
      offers.push_back({index,
                        "RWY " + airport->runways[runway].getDesignator(firstEnd) + " Approach",
                        this,
                        {{"RWY", std::to_string(runway)}, {"otherSide", firstEnd ? "0" : "1"}}});
  return offers;
}

void ApproachProcedureFactory::renderPreview(const ProcedureOffer& offer, const irr::core::recti& area) {
  // The sketch and the arrow need the same rectangle, or the arrow would miss the runway's end.
  // The arrow comes second, to lie on top.
  const irr::core::recti sketch = getSketchPlace(area);
  GeneralProcedureFactory::renderPreview(offer, sketch);
  const ApproachRunway end = readOffer(offer);
  if (const AirportElement* airport = findAirport(end))
    drawApproachPreview(context, *airport, airport->runways[end.runwayIndex], end.firstEnd, sketch);
}

IProcedureFactory::Placement ApproachProcedureFactory::setup(const ProcedureOffer& offer) {
  setGeneralStandardValues();
  approachRunway = readOffer(offer);
  const AirportElement* airport = findAirport(approachRunway);
  // Create() makes the same test. Passing it here means that the call below, which makes a leg
  // only for its name, doesn't give null.
  if (!airport || !airport->elevationFeet) {
    new MessageBox(context.getIrrlichtDevice(), L"Error: Unknown elevation.");
    return NOWHERE;
  }
  ApproachDialog dialog(context, convertUtf8ToWString(Create()->getName()), *airport->elevationFeet);
  const Placement placement = dialog.run();
  // Taken over whatever the pilot answered; the placement alone tells whether and where a leg is
  // wanted.
  choice = dialog.getChoice();
  return placement;
}

// Can be called repeatedly: each call builds a new leg from the stored runway and choice. The
// dialog's feet become metres here, while the final's length stays in nautical miles.
std::unique_ptr<IProcedure> ApproachProcedureFactory::Create() {
  constexpr int patternHeightFeet = 1000;
  const AirportElement* airport = findAirport(approachRunway);
  if (!airport || !airport->elevationFeet) return nullptr;
  const double course =
      selectRunwayDirection(airport->runways[approachRunway.runwayIndex], approachRunway.firstEnd);
  const FinalApproachFix fix{FinalApproachFix::Relative{choice.finalNauticalMiles, course},
                             choice.fixAltitudeFeet * units::metresPerFoot};
  if (choice.shape == ApproachChoice::LONG_FINAL)
    return std::make_unique<FinalApproach>(context.getChart(), approachRunway, fix, this);
  const TrafficPatternApproach::Pattern pattern{
      choice.shape == ApproachChoice::LEFT_PATTERN,
      (*airport->elevationFeet + patternHeightFeet) * units::metresPerFoot};
  return std::make_unique<TrafficPatternApproach>(context.getChart(), approachRunway, fix, pattern, this);
}

std::unique_ptr<IProcedure> ApproachProcedureFactory::CreateFromRecord(IChart* chart,
                                                                       const ProcedureRecord& record) {
  return IApproach::read(chart, record);
}
