#pragma once

#include <string>

#include "core/math/ChartPosition.h"

class IChart;
class ProcedureRecord;

// The place that a leg is about.
struct ProcedureLocation {
  // The numbers are stored. NO_LOCATION is where the aircraft was: nothing to fly to, nothing to move.
  enum Type { NO_LOCATION = 0, FREE_POSITION = 1, CHART_ELEMENT = 2 };

  static ProcedureLocation at(ChartPosition position, Type type = FREE_POSITION);
  // Unknown where there is no such element.
  static ProcedureLocation of(IChart* chart, int index);
  // Indices change with the chart's data, so an element is looked for by its kind near the stored position.
  static ProcedureLocation read(IChart* chart, const ProcedureRecord& record);
  void write(ProcedureRecord& record) const;

  bool isKnown = false;
  Type type = NO_LOCATION;
  ChartPosition position;
  // Of a chart element.
  int chartIndex = 0;
  int elementType = 0;
  std::string label = "User Position";
};
