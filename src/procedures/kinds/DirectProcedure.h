#pragma once

#include "procedures/IProcedure.h"

// A leg from wherever the aircraft is to one place: a turn towards it, then straight on, climbing or
// descending evenly.
class DirectProcedure : public IProcedure {
 public:
  // There is no path to an element that the chart lacks.
  DirectProcedure(IChart* chart, int chartIndex, const IProcedureFactory* factory)
      : IProcedure(ProcedureLocation::of(chart, chartIndex), factory) {}
  DirectProcedure(ChartPosition position, const IProcedureFactory* factory)
      : IProcedure(ProcedureLocation::at(position), factory) {}
  DirectProcedure(IChart* chart, const ProcedureRecord& record) : IProcedure(chart, record) {}

  Type getType() const override { return DIRECT; }
  std::string getName() const override { return "Direct: " + getLocation().label; }
  bool isLocationAltitudeMutable() const override { return true; }
  // A new path from wherever the aircraft is leads to the place as well.
  bool keepsPath() const override { return false; }

 private:
  CourseList layOut(const CourseElement& start) const override;
};
