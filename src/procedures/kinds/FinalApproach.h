#pragma once

#include "procedures/kinds/IApproach.h"

// An approach by the shortest way onto the final at its fix, and down the final.
class FinalApproach : public IApproach {
 public:
  static constexpr const char* approachKind = "FinalApproach";

  FinalApproach(IChart* chart, const ApproachRunway& end, const FinalApproachFix& fix,
                const IProcedureFactory* factory)
      : IApproach(chart, end, fix, factory) {}
  FinalApproach(IChart* chart, const ProcedureRecord& record) : IApproach(chart, record) {}

  std::string getApproachKind() const override { return approachKind; }
  bool isLeftBehind() const override { return hasPassedThreshold; }

 private:
  CourseList layOutTo(const LandingRunway& runway, const CourseList& final,
                      const CourseElement& start) const override;
  void OnLaidOut() override { hasPassedThreshold = false; }
  void OnJump() override { hasPassedThreshold = false; }
  bool isFinished(const FlightState& state, const ClosestPoint& closest) override;

  bool hasPassedThreshold = false;  // and hasn't come back onto the path before it
};
