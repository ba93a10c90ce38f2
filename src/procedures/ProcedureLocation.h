#pragma once

#include <string>

#include "core/math/ChartPosition.h"

class IChart;
class IChartElement;
class ProcedureRecord;

// The place that a leg leads to or is flown at.
struct ProcedureLocation {
  // Saved plans hold these numbers. NO_LOCATION is where the aircraft was: nothing to fly to, and nothing to
  // move.
  enum Type { NO_LOCATION = 0, FREE_POSITION = 1, CHART_ELEMENT = 2 };

  static ProcedureLocation at(ChartPosition position, Type type = FREE_POSITION);
  // The location isn't known when the chart has no such element.
  static ProcedureLocation of(IChart* chart, int index);
  // Reads a location from a saved plan. Indices change with the chart's data, so an element is looked for by
  // its type near the stored position.
  static ProcedureLocation read(IChart* chart, const ProcedureRecord& record);
  // Whether `read` may find that element for the record. Looks at nothing else on the chart.
  static bool mayBeAt(const IChartElement& element, const ProcedureRecord& record);
  void write(ProcedureRecord& record) const;

  bool isKnown = false;
  Type type = NO_LOCATION;
  ChartPosition position;
  // The following members are only set for a chart element, the type also for a saved one that wasn't found.
  int chartIndex = 0;
  int elementType = 0;
  std::string label = "User Position";
};
