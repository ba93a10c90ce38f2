/*
 * Builds lines and turns as lists of points. A line gets its bearings at both ends and is then
 * halved repeatedly along the great circle. A turn places each point by a chord from the start, so
 * errors don't add up from point to point. calcTurn chooses the way round, has calcArc lay out a
 * level arc, and then spreads the climb over it.
 */
#include "procedures/geometry/Pieces.h"

#include <algorithm>
#include <cmath>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "procedures/geometry/CourseLists.h"

ChartPosition moveAlong(ChartPosition from, double course, double metres) {
  const double angle = course / degreesPerRadian;
  return fromLocalFrame(from, {std::sin(angle) * metres, 0, std::cos(angle) * metres});
}

// One level more for each doubling of the length, from a quarter of a degree on.
static int chooseLevel(double metres) {
  constexpr double quarterDegree = 15 * 1853.25;
  // For 100 km the ratio is 3.6 and its logarithm 1.85, so the level is 2. calcLine then makes
  // three passes, which give 8 pieces of 12.5 km.
  return metres > quarterDegree ? int(std::lround(std::log2(metres / quarterDegree))) : 0;
}

CourseList calcLine(const CourseElement& start, ChartPosition to, double endAltitude,
                    std::optional<int> level) {
  constexpr double shortest = 0.01;  // metres; a line that is shorter has no direction of its own
  const double metres = calcDistance(start.position, to);
  CourseElement first = start, last{to, endAltitude, start.direction, start.highlight};
  if (metres > shortest) {
    first.direction = calcBearing(start.position, to);
    // The course changes along a great circle, so the end gets the reverse of its bearing back to
    // the start.
    last.direction = Angle0to360(calcBearing(to, start.position) + 180);
  }
  CourseList line = subdivideCourseList({first, last}, level.value_or(chooseLevel(metres)) + 1);
  // Halving has calculated bearings between points that all but coincide, so they are replaced.
  if (metres <= shortest)
    for (CourseElement& point : line) point.direction = start.direction;
  return line;
}

CourseList calcLine(const CourseElement& start, double metres, double endAltitude, std::optional<int> level) {
  return calcLine(start, moveAlong(start.position, start.direction, metres), endAltitude, level);
}

// The chord of an arc points halfway between the directions at its ends.
CourseElement calcPointOfTurn(const CourseElement& start, double degrees, double radius) {
  // For 90 degrees at a radius of 1000 metres, the chord is 1414 metres long, 45 degrees off the
  // start's direction.
  const double chord = 2 * radius * std::sin(std::abs(degrees) / 2 / degreesPerRadian);
  return {moveAlong(start.position, start.direction + degrees / 2, chord), start.altitudeMetres,
          Angle0to360(start.direction + degrees), start.highlight};
}

CourseList calcArc(const CourseElement& start, double degrees, double radius, double step) {
  constexpr double rounding = 1e-6;  // must not add a point right before the end
  CourseList arc{start};
  arc.front().direction = Angle0to360(start.direction);
  for (double turned = step; turned < std::abs(degrees) - rounding; turned += step)
    arc.push_back(calcPointOfTurn(start, std::copysign(turned, degrees), radius));
  arc.push_back(calcPointOfTurn(start, degrees, radius));
  return arc;
}

CourseList calcTurn(const CourseElement& start, double endCourse, double endAltitude, const Turning& turning,
                    bool leftOnReversal) {
  constexpr double leastReversal = 179;
  double degrees = Angle180(endCourse - start.direction);
  // Near a reversal, rounding could tip the turn to either side, so the flag decides: with left,
  // 179.5 becomes -180.5.
  if (std::abs(degrees) > leastReversal)
    degrees = leftOnReversal ? -Angle0to360(-degrees) : Angle0to360(degrees);
  const Turning bounded{std::abs(turning.knots), std::max(std::abs(turning.degreesPerSecond), 1.0)};
  CourseList turn = calcArc(start, degrees, bounded.getRadius(), turnStep);
  // In a turn of 40 degrees that climbs 80 metres, the points at 15 and 30 degrees get 30 and 60.
  // A turn of zero degrees has only two points, so nothing is divided by zero.
  for (std::size_t i = 1; i + 1 < turn.size(); ++i)
    turn[i].altitudeMetres += double(i) * turnStep / std::abs(degrees) * (endAltitude - start.altitudeMetres);
  turn.back().altitudeMetres = endAltitude;
  return turn;
}

double calcDistanceMetric(ChartPosition from, ChartPosition to, double heading, double knots, double factor) {
  const double turn = std::abs(Angle180(calcBearing(from, to) - heading)) / degreesPerRadian;
  return calcDistance(from, to) + turn * Turning{knots, standardTurnRate}.getRadius() * factor;
}
