#include "procedures/geometry/Interception.h"

#include <cmath>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "procedures/geometry/CourseLists.h"
#include "procedures/geometry/Entries.h"
#include "procedures/geometry/Measures.h"

// Far from the fix the line means little, so the aircraft first flies towards the fix until it is in range.
// Empty when it is in range already.
static CourseList calcWayIntoRange(const CourseElement& start, ChartPosition fix, const Turning& turning) {
  constexpr double range = 35 * metresPerNauticalMile;
  if (calcDistance(start.position, fix) <= range) return {};
  CourseList way = calcTurn({start.position, start.altitudeMetres, start.direction, true},
                            calcBearing(start.position, fix), start.altitudeMetres, turning);
  CourseElement turned = way.back();
  turned.highlight = false;
  if (const double tooFar = calcDistance(turned.position, fix) - range; tooFar > 0) {
    // At that range the flat frame round the fix is some hundred metres off, so a short way would get a wrong
    // direction.
    const ChartPosition gate = tooFar < range
                                   ? moveAlong(turned.position, calcBearing(turned.position, fix), tooFar)
                                   : moveAlong(fix, calcBearing(fix, turned.position), range);
    append(way, calcLine(turned, gate, start.altitudeMetres));
  }
  return way;
}

// The course of the joining leg, which leads towards the line from the side that the aircraft is on.
static double chooseJoiningCourse(ChartPosition position, const Interception& line) {
  const auto offset = toLocalFrame(line.fix, position, 0);
  const bool isRightOfLine = Angle180(bearingOfOffset(offset.X, offset.Z) - line.finalCourse) > 0;
  return Angle0to360(line.finalCourse + (isRightOfLine ? -line.angle : line.angle));
}

// How many metres a point must be moved along the line to lie straight ahead of the aircraft or straight
// behind it. Nothing when the aircraft flies parallel to the line.
static std::optional<double> calcShift(const CourseElement& aircraft, ChartPosition point,
                                       const Interception& line) {
  constexpr double leastCrossing = 1e-6;
  const double crossing = std::sin((line.finalCourse - aircraft.direction) / degreesPerRadian);
  if (std::abs(crossing) < leastCrossing) return std::nullopt;
  const auto offset = toLocalFrame(line.fix, aircraft.position, 0) - toLocalFrame(line.fix, point, 0);
  const double heading = aircraft.direction / degreesPerRadian;
  return (offset.X * std::cos(heading) - offset.Z * std::sin(heading)) / crossing;
}

// Moves the turn along the line, in the flat frame round the fix, in which the line is straight.
static void shiftAlong(CourseList& turn, const Interception& line, double metres) {
  const auto shift = toLocalFrame(line.fix, moveAlong(line.fix, line.finalCourse, metres), 0);
  for (CourseElement& point : turn)
    point.position = fromLocalFrame(line.fix, toLocalFrame(line.fix, point.position, 0) + shift);
}

// The turn onto the line, at the place where the aircraft gets to the line. The turn is laid out backwards
// from the fix, and then moved.
static CourseList calcTurnOntoLine(const CourseElement& joining, const Interception& line,
                                   const Turning& turning) {
  constexpr double shortestRest = 30;  // metres on the line that are worth a piece of their own
  const CourseElement leaving{line.fix, joining.altitudeMetres, line.finalCourse + 180, joining.highlight};
  CourseList turn =
      reverseCourseList(calcTurn(leaving, joining.direction + 180, joining.altitudeMetres, turning));
  const CourseElement atFix = turn.back();
  const std::optional<double> shift = calcShift(joining, turn.front().position, line);
  if (!shift) return {};
  if (!line.ensureFix || *shift < 0) shiftAlong(turn, line, *shift);
  if (line.ensureFix && *shift < -shortestRest) turn.push_back(atFix);
  return turn;
}

static bool isSame(const CourseElement& a, const CourseElement& b) {
  return a.position.longitude == b.position.longitude && a.position.latitude == b.position.latitude;
}

CourseList calculateInterception(const CourseElement& start, const Interception& line, double targetAltitude,
                                 const Turning& turning) {
  if (!turning.isPossible()) return calcLine(start, line.fix, targetAltitude);
  CourseList path = calcWayIntoRange(start, line.fix, turning);
  CourseElement inRange = path.empty() ? start : path.back();
  inRange.highlight = start.highlight;
  append(path, calcTurn(inRange, chooseJoiningCourse(inRange.position, line), start.altitudeMetres, turning));
  const CourseList lastTurn = calcTurnOntoLine(path.back(), line, turning);
  if (lastTurn.empty()) return {};
  append(path, lastTurn);

  // Close to the line the two turns overlap. The path without the overlapping parts must still lead from the
  // start to the end of the last turn.
  removeKinks(path, 1.5 * turnStep);
  if (path.empty() || !isSame(path.front(), start) || !isSame(path.back(), lastTurn.back())) return {};
  applyAltitudeChange(path, targetAltitude - start.altitudeMetres);
  return path;
}

CourseList calcEntryFurtherAlong(const CourseElement& start, const Interception& line, double targetAltitude,
                                 const Turning& turning) {
  constexpr double room = 4;  // radii ahead, for two turns in any direction without a full circle
  const auto offset = toLocalFrame(line.fix, start.position, 0);
  const double course = line.finalCourse / degreesPerRadian;
  const double abeam = offset.X * std::sin(course) + offset.Z * std::cos(course);
  const ChartPosition joining = moveAlong(line.fix, line.finalCourse, abeam + room * turning.getRadius());
  return calcShortestEntry(start, {joining, targetAltitude, line.finalCourse}, turning);
}
