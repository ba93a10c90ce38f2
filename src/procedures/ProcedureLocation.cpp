/*
 * Turns the place of a leg into keys of a saved plan and back. A chart element is saved by its
 * type and position, so reading has to search the chart again, while mayBeAt tests a single
 * element by the same rule. An element that isn't found becomes a free position, and the leg still
 * leads to the saved spot.
 */
#include "procedures/ProcedureLocation.h"

#include <optional>

#include "chart/IChart.h"
#include "chart/elements/IChartElement.h"
#include "core/math/Geodesy.h"
#include "core/units/UnitConverter.h"
#include "procedures/ProcedureRecord.h"

ProcedureLocation ProcedureLocation::at(ChartPosition position, Type type) {
  return {.isKnown = true, .type = type, .position = position};
}

ProcedureLocation ProcedureLocation::of(IChart* chart, int index) {
  if (!chart) return {};
  const IChartElement* element = chart->getChartElement(index);
  if (!element) return {};
  const units::UnitConverter nautical(true);
  return {true,  CHART_ELEMENT,      element->getPosition(),
          index, element->getType(), element->getIndicatedLabel(false, &nautical)};
}

static constexpr double radiusNauticalMiles = 3;  // in which a saved element is looked for

ProcedureLocation ProcedureLocation::read(IChart* chart, const ProcedureRecord& record) {
  const ChartPosition position = record.getPosition("locpos");
  const int type = record.getInteger("loctype");
  const std::optional<int> index =
      type == CHART_ELEMENT && chart
          ? chart->findNearest(position, radiusNauticalMiles, record.getInteger("ownType"))
          : std::nullopt;
  // Also taken without a chart. A lost element becomes a free position but keeps its type number.
  if (!index) {
    ProcedureLocation place = at(position, type == NO_LOCATION ? NO_LOCATION : FREE_POSITION);
    if (type == CHART_ELEMENT) place.elementType = record.getInteger("ownType");
    return place;
  }
  ProcedureLocation found = of(chart, *index);
  // An element with a negative index counts where it is now. For others the saved position stays,
  // even if the element found lies a little off.
  const bool isPilotsOwn = *index < 0;
  if (!isPilotsOwn) found.position = position;
  return found;
}

// Type and radius must agree with those in read, or legs would be missed. The 3 nautical miles are
// 5556 metres here.
bool ProcedureLocation::mayBeAt(const IChartElement& element, const ProcedureRecord& record) {
  return record.getInteger("loctype") == CHART_ELEMENT && record.getInteger("ownType") == element.getType() &&
         calcDistance(record.getPosition("locpos"), element.getPosition()) <=
             radiusNauticalMiles * units::metresPerNauticalMile;
}

void ProcedureLocation::write(ProcedureRecord& record) const {
  record.setNumber("loctype", type);
  record.setPosition("locpos", position);
  if (type == CHART_ELEMENT) record.setNumber("ownType", elementType);
}
