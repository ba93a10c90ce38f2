#pragma once

#include <optional>

#include "procedures/Guidance.h"

// How far the aircraft has flown the way onto a procedure. What lies behind it there leads no more: a holding
// or a pattern comes close to it again on every round.
class FlownEntry {
 public:
  // A simulator or a replay may set the aircraft down anywhere, also on a part that was flown.
  void restartAfterJump(ChartPosition position);
  // The place of the path that has just led the aircraft.
  void follow(const CourseList& path, const ClosestPoint& closest, const FlightState& state);
  std::size_t getFirstPointAhead() const { return firstPointAhead; }

 private:
  std::size_t firstPointAhead = 0;
  std::optional<ChartPosition> last;
};
