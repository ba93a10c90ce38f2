/*
 * Holds what the approaches share: the runway, the final approach fix, and their storage in a
 * plan. A constructor finds both from the chart or a record, `layOut` draws the final between them
 * and leaves the rest of the path to `layOutTo`, and `followElement` keeps them up to date when
 * the chart changes. An empty `runway` is the common sign that the approach can't be flown: the
 * path is then empty, and the name and the cautions say so.
 */
#include "procedures/kinds/IApproach.h"

#include <cmath>

#include "chart/IChart.h"
#include "chart/elements/AirportElement.h"
#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "procedures/ProcedureRecord.h"
#include "procedures/geometry/Measures.h"
#include "procedures/geometry/Pieces.h"
#include "procedures/kinds/FinalApproach.h"
#include "procedures/kinds/TrafficPatternApproach.h"

// A relative fix lies against the course from the threshold: 5 NM on a course of 90 means moving
// -9260 metres along 90, so to the west. Only a chart element can be missing and give nothing.
static std::optional<ChartPosition> placeFix(const FinalApproachFix& fix, IChart& chart,
                                             ChartPosition threshold) {
  if (const auto* relative = std::get_if<FinalApproachFix::Relative>(&fix.place))
    return moveAlong(threshold, relative->course, -relative->distanceNM * metresPerNauticalMile);
  if (const auto* position = std::get_if<ChartPosition>(&fix.place)) return *position;
  const IChartElement* element =
      chart.getChartElement(std::get<FinalApproachFix::AtElement>(fix.place).elementIndex);
  return element ? std::optional(element->getPosition()) : std::nullopt;
}

IApproach::IApproach(IChart* chart, const ApproachRunway& end, const FinalApproachFix& fix,
                     const IProcedureFactory* factory)
    : IProcedure(ProcedureLocation::of(chart, end.airportIndex), factory) {
  const auto* airport = elementAs<AirportElement>(getLocationElement(chart));
  const auto found = airport ? LandingRunway::of(*airport, end.runwayIndex, end.firstEnd) : std::nullopt;
  const auto place = found ? placeFix(fix, *chart, found->threshold) : std::nullopt;
  // Runway and fix are set together or not at all, so that a runway found here implies a fix that
  // can be used.
  if (!place) return;
  runway = found;
  faf = {*place, fix.altitudeMetres};
}

// The threshold's name and position are kept even if the chart lacks the airport, so that the
// runway can be found later and the plan be saved again without loss.
IApproach::IApproach(IChart* chart, const ProcedureRecord& record)
    : IProcedure(chart, record),
      saved{record.getText("threshold.name"), record.getPosition("threshold")},
      faf{record.getPosition("fafPos"), record.getNumber("fafAlt")} {
  if (const auto* airport = elementAs<AirportElement>(getLocationElement(chart)))
    runway = LandingRunway::findAgain(*airport, saved);
}

std::unique_ptr<IApproach> IApproach::read(IChart* chart, const ProcedureRecord& record) {
  const std::string& kind = record.getText("appId");
  // The constructors read the fix unchecked, so a record without a valid one must be turned away
  // before.
  if (!record.hasPosition("fafPos")) return nullptr;
  if (kind == FinalApproach::approachKind) return std::make_unique<FinalApproach>(chart, record);
  if (kind == TrafficPatternApproach::approachKind)
    return std::make_unique<TrafficPatternApproach>(chart, record);
  return nullptr;
}

void IApproach::writeToRecord(ProcedureRecord& record) const {
  // The base class writes first, so that the location type set below has the last word.
  IProcedure::writeToRecord(record);
  // The location is stored as an airport also while the chart lacks that: another chart may have it. But an
  // own one that the pilot has removed is gone, and no other may take its place.
  if (getLocation().elementType == IChartElement::AIRPORT) {
    record.setNumber("loctype", CHART_ELEMENT);
    record.setNumber("ownType", IChartElement::AIRPORT);
  }
  record.setNumber("fafAlt", faf.altitudeMetres);
  record.setPosition("fafPos", faf.position);
  // While no runway is found, the threshold last known is written back.
  const SavedThreshold& threshold = runway ? runway->saved : saved;
  record.setPosition("threshold", threshold.position);
  record.setText("threshold.name", threshold.name);
  record.setText("appId", getApproachKind());
}

std::string IApproach::getName() const { return "App: " + (runway ? runway->label : "not found"); }

std::optional<ChartPosition> IApproach::getFinalPosition() const {
  return runway ? std::optional(faf.position) : std::nullopt;
}

std::optional<CourseElement> IApproach::getRunwayAtEnd() const {
  if (!runway) return std::nullopt;
  // The ground's elevation, not the greater height at which the final crosses the threshold.
  return CourseElement{runway->threshold, runway->elevationMetres, runway->direction};
}

void IApproach::followElement(IChart* chart) {
  IProcedure::followElement(chart);
  const auto* airport = elementAs<AirportElement>(getLocationElement(chart));
  const std::optional<LandingRunway> former = runway;
  // Remembered before the search, so that an airport which vanishes and comes back can still be
  // matched.
  if (former) saved = former->saved;
  runway = !airport ? std::nullopt
           : former ? former->findIn(*airport)
                    : LandingRunway::findAgain(*airport, saved);
  // The new runway is taken over with its label and indices, but an equal geometry leaves the path
  // as it is.
  if (former && runway && runway->isSameAs(*former)) return;
  // Without a former runway there is nothing to measure the shift from, so the fix stays where it
  // is.
  if (former && runway) moveFix(*former);
  renewPath();
}

// Needs the new `runway` in place already. The fix keeps its distance and turns with the runway:
// if the direction goes from 90 to 93, a fix at bearing 270 from the old threshold lies at 273
// from the new one.
void IApproach::moveFix(const LandingRunway& former) {
  const auto offset = toLocalFrame(former.threshold, faf.position, 0);
  const double turn = runway->direction - former.direction;
  faf.position = moveAlong(runway->threshold, bearingOfOffset(offset.X, offset.Z) + turn,
                           std::hypot(offset.X, offset.Z));
  // Virtual, so that a derived approach can shift its other altitudes by the same amount.
  raise(runway->elevationMetres - former.elevationMetres);
}

std::vector<std::wstring> IApproach::getCautions() const {
  if (!runway) return {L"Invalid Approach Procedure: Airport or runway not found."};
  std::vector<std::wstring> cautions;
  // An unknown length is mentioned only along with an unknown threshold.
  if (!runway->thresholdKnown)
    cautions.push_back(std::wstring(L"THRESHOLD POSITION UNKNOWN:\nusing extrapolated position") +
                       (runway->runwayLengthKnown ? L"" : L"\nRUNWAY LENGTH UNKNOWN"));
  if (runway->accuracy < GOOD_ACCURACY) {
    const std::wstring grade = runway->accuracy == MEDIUM_ACCURACY ? L"medium"
                               : runway->accuracy == LOW_ACCURACY  ? L"low"
                                                                   : L"unknown";
    cautions.push_back(L"WARNING: Approach procedure\nwith " + grade + L" accuracy");
  }
  return cautions;
}

CourseList IApproach::layOut(const CourseElement& start) const {
  if (!runway) return {};
  // An aircraft at the lower edge of its altitude tolerance still clears the threshold.
  const double crossingHeight = settings.checkAltitude ? 1.5 * settings.altitudeToleranceMetres : 20;
  // With a tolerance of 20 metres the final ends 30 metres above the threshold, so that an
  // aircraft 20 metres too low still has 10 to spare.
  return layOutTo(*runway, calcLine(faf, runway->threshold, runway->elevationMetres + crossingHeight, 1),
                  start);
}
