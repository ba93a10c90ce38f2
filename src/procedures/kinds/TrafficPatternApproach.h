#pragma once

#include "procedures/kinds/IApproach.h"

// An approach that enters the traffic pattern at its handiest point, follows it round to the threshold, and
// after a touch-and-go flies round again to that point, where it ends.
class TrafficPatternApproach : public IApproach {
 public:
  static constexpr const char* approachKind = "TrafficPatternApproach";
  struct Pattern {
    bool isLeftTraffic = true;
    double altitudeMetres = 0;
  };

  TrafficPatternApproach(IChart* chart, const ApproachRunway& end, const FinalApproachFix& fix,
                         const Pattern& pattern, const IProcedureFactory* factory)
      : IApproach(chart, end, fix, factory), pattern(pattern) {}
  TrafficPatternApproach(IChart* chart, const ProcedureRecord& record);

  std::string getApproachKind() const override { return approachKind; }
  void writeToRecord(ProcedureRecord& record) const override;

 private:
  // The path ends where it joins the pattern, so reaching that point counts as the end only after the
  // threshold.
  enum Stage { BEFORE_THRESHOLD, AT_THRESHOLD, GOING_ROUND };

  CourseList layOutTo(const LandingRunway& runway, const CourseList& final,
                      const CourseElement& start) const override;
  void raise(double metres) override;
  void OnLaidOut() override;
  bool isFinished(const FlightState& state, const ClosestPoint& closest) override;

  Pattern pattern;
  std::size_t thresholdPoint = 0;  // index in the course list
  Stage stage = BEFORE_THRESHOLD;
};
