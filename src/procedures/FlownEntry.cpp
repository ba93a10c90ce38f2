/*
 * Keeps the index from which the search for the nearest place starts; it grows as the entry is
 * flown and falls back to 0 after a jump.
 */
#include "procedures/FlownEntry.h"

#include <algorithm>

#include "core/math/Geodesy.h"

bool FlownEntry::restartAfterJump(ChartPosition position) {
  constexpr double farthestBetweenUpdates = 1000;  // metres
  const bool hasJumped = last && calcDistance(*last, position) > farthestBetweenUpdates;
  if (hasJumped) firstPointAhead = 0;
  last = position;
  return hasJumped;
}

void FlownEntry::follow(const CourseList& path, const ClosestPoint& closest, const FlightState& state) {
  if (!isFollowing(closest, state)) return;
  const std::size_t entryEnd = std::ranges::find(path, false, &CourseElement::highlight) - path.begin();
  // With pieceEnd 5 and the entry's end at 3, the index becomes 3.
  firstPointAhead = std::max(firstPointAhead, std::min(closest.pieceEnd - 1, entryEnd));
}
