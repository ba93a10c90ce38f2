#pragma once

#include "procedures/IProcedure.h"

// A racetrack at a fix, flown until the pilot chooses another leg.
class HoldingProcedure : public IProcedure {
 public:
  struct Pattern {
    double course = 0;  // inbound to the fix, degrees true
    double legLengthNM = 2;
    bool rightTurns = true;
  };

  // With NO_LOCATION the aircraft is at the fix already, and the path has no entry.
  HoldingProcedure(const ProcedureLocation& fix, const Pattern& pattern, const IProcedureFactory* factory)
      : IProcedure(fix, factory), pattern(pattern) {}
  HoldingProcedure(IChart* chart, const ProcedureRecord& record);

  Type getType() const override { return HOLDING; }
  std::string getName() const override;
  void writeToRecord(ProcedureRecord& record) const override;
  bool isLocationAltitudeMutable() const override { return true; }

 private:
  CourseList layOut(const CourseElement& start) const override;
  bool isFinished(const FlightState&, const ClosestPoint&) override { return false; }

  Pattern pattern;
};
