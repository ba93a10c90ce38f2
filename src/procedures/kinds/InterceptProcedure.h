#pragma once

#include "procedures/IProcedure.h"

// Joins an airway or a radial through a fix at a chosen angle, and ends on that line.
class InterceptProcedure : public IProcedure {
 public:
  struct Line {
    double courseToElement = 0;   // along the line towards the fix, degrees true: a radial's opposite
    double interceptOffset = 45;  // degrees between the joining leg and the line
    bool endsOutbound = true;     // ends flying away from the fix, else on `courseToElement`
  };

  InterceptProcedure(const ProcedureLocation& fix, const Line& line, const IProcedureFactory* factory)
      : IProcedure(fix, factory), line(line) {}
  InterceptProcedure(IChart* chart, const ProcedureRecord& record);

  Type getType() const override { return INTERCEPT; }
  std::string getName() const override;
  void writeToRecord(ProcedureRecord& record) const override;
  bool isLocationAltitudeMutable() const override { return true; }

 private:
  CourseList layOut(const CourseElement& start) const override;

  Line line;
};
