/*
 * Joins, measures, refines and cleans up lists of course points. Direction and altitude travel
 * with each point, so reversing a list must also turn its directions round. Paths are put together
 * with append first. Kinks go before a climb is spread, because each point's share depends on the
 * length that remains.
 */
#include "procedures/geometry/CourseLists.h"

#include <algorithm>
#include <cmath>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"

// In metres. The way between points that are closer has no direction worth checking.
static constexpr double samePlace = 1;

double calcLength(std::span<const CourseElement> path) {
  double length = 0;
  for (std::size_t i = 1; i < path.size(); ++i)
    length += calcDistance(path[i - 1].position, path[i].position);
  return length;
}

void append(CourseList& path, std::span<const CourseElement> more) {
  path.insert(path.end(), more.begin(), more.end());
}

// The sum of both sphere vectors points to the middle of the great circle. The new point heads on
// towards `b` and takes its highlight.
static CourseElement calcMiddle(const CourseElement& a, const CourseElement& b) {
  const auto end = toSphereVector(b.position.longitude, b.position.latitude);
  const auto sum = toSphereVector(a.position.longitude, a.position.latitude) + end;
  CourseElement middle{{}, (a.altitudeMetres + b.altitudeMetres) / 2, calcBearing(sum, end), b.highlight};
  fromSphereVector(sum, middle.position.longitude, middle.position.latitude);
  return middle;
}

CourseList subdivideCourseList(CourseList path, int passes) {
  // For an empty path, the size below would wrap round.
  if (path.empty()) return path;
  CourseList finer;
  finer.reserve(2 * path.size() - 1);
  finer.push_back(path.front());
  for (std::size_t i = 1; i < path.size(); ++i) {
    finer.push_back(calcMiddle(path[i - 1], path[i]));
    finer.push_back(path[i]);
  }
  return passes > 1 ? subdivideCourseList(std::move(finer), passes - 1) : finer;
}

CourseList reverseCourseList(CourseList path) {
  std::ranges::reverse(path);
  for (CourseElement& point : path) point.direction = Angle0to360(point.direction + 180);
  return path;
}

static bool isKink(const CourseElement& a, const CourseElement& b, double maximumAngle) {
  if (headingDiff(a.direction, b.direction) > maximumAngle) return true;
  if (calcDistance(a.position, b.position) < samePlace) return false;
  const double way = calcBearing(a.position, b.position);
  return headingDiff(a.direction, way) > maximumAngle || headingDiff(b.direction, way) > maximumAngle;
}

// With a limit of 22.5 and directions 0, 15, 40, both 15 and 40 go, and the next point is compared
// with 0. Even the first or last point can go, so callers must check the ends.
void removeKinks(CourseList& path, double maximumAngle) {
  CourseList kept;
  for (const CourseElement& point : path) {
    if (!kept.empty() && isKink(kept.back(), point, maximumAngle))
      kept.pop_back();
    else
      kept.push_back(point);
  }
  path = std::move(kept);
}

void applyAltitudeChange(CourseList& path, double change, double threshold) {
  if (std::abs(change) <= threshold) return;
  const double total = calcLength(path);
  if (total < samePlace) return;
  double flown = 0;
  for (std::size_t i = 1; i < path.size(); ++i) {
    flown += calcDistance(path[i - 1].position, path[i].position);
    // With points at 0, 1000 and 4000 metres, a change of 100 adds 0, 25 and 100.
    path[i].altitudeMetres += flown / total * change;
  }
}
