#include "procedures/FlownEntry.h"

#include <algorithm>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"

void FlownEntry::restartAfterJump(ChartPosition position) {
  constexpr double farthestBetweenUpdates = 1000;  // metres
  if (last && calcDistance(*last, position) > farthestBetweenUpdates) firstPointAhead = 0;
  last = position;
}

void FlownEntry::follow(const CourseList& path, const ClosestPoint& closest, const FlightState& state) {
  // Otherwise the aircraft only crosses that piece, on its way along another one.
  constexpr double mostOffCourse = 45, mostAside = 200;  // degrees, metres
  const bool isFollowing = state.headingDegrees &&
                           headingDiff(*state.headingDegrees, closest.courseDegrees) < mostOffCourse &&
                           calcDistance(state.position, closest.position) < mostAside;
  if (!isFollowing) return;
  const std::size_t entryEnd = std::ranges::find(path, false, &CourseElement::highlight) - path.begin();
  firstPointAhead = std::max(firstPointAhead, std::min(closest.pieceEnd - 1, entryEnd));
}
