/*
 * Puts the shortest entry before the final, and tracks whether the threshold has been passed.
 */
#include "procedures/kinds/FinalApproach.h"

#include "core/math/Geodesy.h"
#include "procedures/geometry/CourseLists.h"
#include "procedures/geometry/Entries.h"

CourseList FinalApproach::layOutTo(const LandingRunway&, const CourseList& final,
                                   const CourseElement& start) const {
  CourseList path = calcShortestEntry(start, final.front(), getTurning());
  append(path, final);
  return path;
}

bool FinalApproach::isFinished(const FlightState& state, const ClosestPoint& closest) {
  const bool isAtEnd = IApproach::isFinished(state, closest);
  // Beyond the threshold, that is the nearest place of the path.
  const double beforeThreshold = calcDistance(closest.position, getCourseList().back().position);
  if (isAtEnd && beforeThreshold < 1) hasPassedThreshold = true;
  // The flag is set within 1 metre of the path's end, but cleared only beyond `arrivalDistance`
  // and back on the path, so it doesn't flicker near the threshold.
  if (beforeThreshold > arrivalDistance && isFollowing(closest, state)) hasPassedThreshold = false;
  return isAtEnd;
}
