#include "procedures/geometry/Entries.h"

#include <algorithm>
#include <cmath>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "procedures/geometry/CourseLists.h"
#include "procedures/geometry/Measures.h"

using Vector = irr::core::vector2d<double>;  // metres east and north

// Degrees from 0 to 360. A turn that rounding has made slightly negative must not become a full circle.
static double toTurn(double degrees) {
  constexpr double tolerance = 1e-4;
  return std::max(Angle0to360(degrees + tolerance) - tolerance, 0.0);
}

// The degrees to turn, positive to the right, until the target lies dead ahead. Nothing for a target inside
// the turn's circle.
static std::optional<double> calcTurnTowards(const CourseElement& start, ChartPosition target,
                                             double radius) {
  const double offNose = Angle180(calcBearing(start.position, target) - start.direction) / degreesPerRadian;
  const double distance = calcDistance(start.position, target);
  const double beyondCentre = distance * std::sin(std::abs(offNose)) - radius;
  const double ahead = distance * std::cos(offNose), fromCentre = std::hypot(beyondCentre, ahead);
  if (fromCentre <= radius) return std::nullopt;
  const double turn =
      toTurn((std::atan2(beyondCentre, ahead) + std::asin(radius / fromCentre)) * degreesPerRadian);
  return offNose > 0 ? turn : -turn;
}

CourseList calcDirectWithStartingTurn(const CourseElement& start, ChartPosition target, double targetAltitude,
                                      const Turning& turning) {
  constexpr double leadInSeconds = 5;
  if (!turning.isPossible() || calcDistance(start.position, target) < 2 * turning.getRadius())
    return calcLine(start, target, targetAltitude);
  const double radius = turning.getRadius();
  const double leadIn = std::min(radius, turning.knots * metresPerSecondPerKnot * leadInSeconds);
  CourseList path = calcLine(start, leadIn, start.altitudeMetres);
  const CourseElement turnStart = path.back();
  const std::optional<double> turn = calcTurnTowards(turnStart, target, radius);
  if (!turn) return calcLine(start, target, targetAltitude);

  for (double turned = turnStep; turned < std::abs(*turn); turned += turnStep)
    path.push_back(calcPointOfTurn(turnStart, std::copysign(turned, *turn), radius));
  append(path, calcLine(path.back(), target, start.altitudeMetres));
  applyAltitudeChange(path, targetAltitude - start.altitudeMetres);
  return path;
}

namespace {

// The degrees of the two turns, positive to the right, and the length of the whole way in metres.
struct TurnLineTurn {
  double firstTurn, secondTurn, length;
};

constexpr double right = 1, left = -1;

Vector findCentre(Vector point, double direction, double side, double radius) {
  const double angle = direction / degreesPerRadian;
  return point + Vector(std::cos(angle), -std::sin(angle)) * (side * radius);
}

// The way along a tangent that both turning circles share. Nothing when circles that are flown in opposite
// senses overlap.
std::optional<TurnLineTurn> joinCircles(const CourseElement& start, double firstSide,
                                        const CourseElement& target, double secondSide, double radius) {
  constexpr double tiny = 1e-8;
  const auto offset = toLocalFrame(start.position, target.position, 0);
  const Vector between = findCentre({offset.X, offset.Z}, target.direction, secondSide, radius) -
                         findCentre({0, 0}, start.direction, firstSide, radius);
  const double distance = between.getLength(), across = (firstSide - secondSide) * radius;
  if (distance <= std::abs(across) + tiny) return std::nullopt;
  const double course =
      bearingOfOffset(between.X, between.Y) + std::asin(across / distance) * degreesPerRadian;
  const double first = toTurn(firstSide * (course - start.direction));
  const double second = toTurn(secondSide * (target.direction - course));
  return TurnLineTurn{
      firstSide * first, secondSide * second,
      (first + second) / degreesPerRadian * radius + std::sqrt(distance * distance - across * across)};
}

std::optional<TurnLineTurn> findShortest(const CourseElement& start, const CourseElement& target,
                                         double radius) {
  std::optional<TurnLineTurn> best;
  for (const double firstSide : {right, left})
    for (const double secondSide : {right, left}) {
      const auto way = joinCircles(start, firstSide, target, secondSide, radius);
      if (way && (!best || way->length < best->length)) best = way;
    }
  return best;
}

CourseList calcNearEntry(const CourseElement& start, const CourseElement& target, double radius) {
  constexpr double step = 9;
  const std::optional<TurnLineTurn> way = findShortest(start, target, radius);
  if (!way) return {start, {target.position, target.altitudeMetres, target.direction, start.highlight}};
  // The last turn is laid backwards from the target, so that it ends exactly there.
  const CourseElement leaving{target.position, start.altitudeMetres, target.direction + 180, start.highlight};
  CourseList path = calcArc(start, way->firstTurn, radius, step);
  append(path, reverseCourseList(calcArc(leaving, -way->secondTurn, radius, step)));
  applyAltitudeChange(path, target.altitudeMetres - start.altitudeMetres, 0);
  return path;
}

}  // namespace

CourseList calcShortestEntry(const CourseElement& start, const CourseElement& target,
                             const Turning& turning) {
  // Circles and tangents are exact only on a flat earth. From farther away, a direct leg leads to a gate
  // first.
  constexpr double farthest = 50 * metresPerNauticalMile, gateDistance = 25 * metresPerNauticalMile;
  const CourseElement first{start.position, start.altitudeMetres, start.direction, true};
  if (!turning.isPossible()) return calcLine(first, target.position, target.altitudeMetres);
  if (calcDistance(start.position, target.position) <= farthest)
    return calcNearEntry(first, target, turning.getRadius());

  const ChartPosition gate =
      moveAlong(target.position, calcBearing(target.position, start.position), gateDistance);
  const double toGate = calcDistance(start.position, gate);
  const double gateAltitude =
      std::lerp(start.altitudeMetres, target.altitudeMetres, toGate / (toGate + gateDistance));
  CourseList path = calcDirectWithStartingTurn(first, gate, gateAltitude, turning);
  append(path, calcNearEntry(path.back(), target, turning.getRadius()));
  return path;
}
