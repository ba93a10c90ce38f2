#pragma once

#include <optional>

#include "procedures/Guidance.h"

// How far the aircraft has flown along the entry, the way onto a procedure. The flown part of it no longer
// guides, because a holding or a pattern comes close to it again on every round.
class FlownEntry {
 public:
  // Starts anew when the position has jumped: a simulator or a replay may set the aircraft down anywhere,
  // also on a part that was flown. True after such a jump.
  bool restartAfterJump(ChartPosition position);
  // `closest` is the place of the path that has just guided the aircraft.
  void follow(const CourseList& path, const ClosestPoint& closest, const FlightState& state);
  std::size_t getFirstPointAhead() const { return firstPointAhead; }

 private:
  std::size_t firstPointAhead = 0;
  std::optional<ChartPosition> last;
};
