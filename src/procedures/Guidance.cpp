/*
 * Turns a path and the aircraft's state into guidance: nearest place, next target, distance, time,
 * deviations and warnings. calcGuidance runs the steps, and findClosest comes first because
 * target, steering errors and tolerances build on the place it finds. Geometry is done in a local
 * frame in metres with X to the east, Y up and Z to the north. isFollowing and hasArrivedAt take a
 * place found earlier and judge whether the aircraft really flies along the path there.
 */
#include "procedures/Guidance.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <span>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "procedures/geometry/CourseLists.h"
#include "procedures/geometry/Measures.h"

using Vector = irr::core::vector3d<double>;

// All vectors are metres from `origin`, over which the aircraft is.
static ClosestPoint describePiece(ChartPosition origin, const Vector& nearest, const Vector& from,
                                  const Vector& piece, std::size_t end) {
  // The aircraft is at X = Z = 0, so -from leads to it from the piece's start. A piece 1000 m long
  // that begins 300 m behind gives a share of 0.3; if it climbs from 500 m to 600 m, the altitude
  // abeam is 530 m. findClosest passes on no piece without length over the ground, so the divisor
  // isn't 0.
  const double share = -(from.X * piece.X + from.Z * piece.Z) / (piece.X * piece.X + piece.Z * piece.Z);
  return {.position = fromLocalFrame(origin, nearest),
          .courseDegrees = std::atan2(piece.X, piece.Z) * degreesPerRadian,
          .altitudeMetres = nearest.Y,
          .altitudeAbeamMetres = from.Y + std::clamp(share, 0.0, 1.0) * piece.Y,
          .pieceEnd = end};
}

std::optional<ClosestPoint> findClosest(const CourseList& path, ChartPosition position, double altitude,
                                        std::size_t firstPoint) {
  if (path.empty()) return std::nullopt;
  // In metres over the ground. Where two lists were joined there are shorter pieces, whose direction means
  // nothing.
  constexpr double shortestPiece = 0.01;
  const auto place = [&](std::size_t i) {
    return toLocalFrame(position, path[i].position, path[i].altitudeMetres);
  };
  const Vector aircraft(0, altitude, 0);
  Vector from = place(firstPoint), bestPoint, bestFrom, bestPiece;
  double bestSquare = std::numeric_limits<double>::infinity();
  std::size_t bestEnd = 0;
  for (std::size_t end = firstPoint + 1; end < path.size(); ++end) {
    const Vector to = place(end), piece = to - from;
    if (piece.X * piece.X + piece.Z * piece.Z > shortestPiece * shortestPiece) {
      const double share = (aircraft - from).dotProduct(piece) / piece.getLengthSQ();
      // From a share of 1 on, this takes `to` itself and not a sum that may be rounded. The next
      // piece then yields the very same point at share 0, and the strict comparison below keeps
      // the earlier piece.
      const Vector nearest = share >= 1 ? to : from + piece * std::max(share, 0.0);
      if (nearest.getDistanceFromSQ(aircraft) < bestSquare) {
        bestSquare = nearest.getDistanceFromSQ(aircraft);
        bestPoint = nearest, bestFrom = from, bestPiece = piece, bestEnd = end;
      }
    }
    from = to;
  }
  // `end` is at least 1, so 0 means that no piece was long enough, as in a path of one point.
  if (bestEnd != 0) return describePiece(position, bestPoint, bestFrom, bestPiece, bestEnd);
  const CourseElement& only = path.back();
  return ClosestPoint{only.position, Angle180(only.direction), only.altitudeMetres, only.altitudeMetres,
                      path.size() - 1};
}

// The first point ahead that is in a turn and can still be flown to, else the last one. How far ahead is
// measured along the path: all of a holding or a pattern may lie close by, and its end behind the aircraft.
static std::size_t findTarget(const CourseList& path, const ClosestPoint& closest,
                              const ProcedureSettings& settings) {
  constexpr double leastTurn = 5;
  // The length of a half turn in metres: at 120 knots and 3 degrees a second it takes 60 s and
  // about 3700 m.
  const double halfTurn =
      settings.targetGroundSpeedKnots * metresPerSecondPerKnot * 180 / settings.targetTurnRate;
  const double direction = path[closest.pieceEnd].direction;
  double ahead = calcDistance(closest.position, path[closest.pieceEnd].position);
  for (std::size_t i = closest.pieceEnd + 1; i < path.size(); ++i) {
    if (ahead <= halfTurn) ahead += calcDistance(path[i - 1].position, path[i].position);
    if (ahead > halfTurn && headingDiff(path[i].direction, direction) >= leastTurn) return i;
  }
  return path.size() - 1;
}

// How many metres a position lies ahead of a place on a course, and to the right of it.
struct Offset {
  double ahead, right;
};
static Offset measureFrom(ChartPosition place, double course, ChartPosition position) {
  const Vector offset = toLocalFrame(place, position, 0);
  // On course 90, a position 100 m east of the place is 100 m ahead, and one 50 m south of it is
  // 50 m to the right.
  const double sine = std::sin(course / degreesPerRadian), cosine = std::cos(course / degreesPerRadian);
  return {offset.X * sine + offset.Z * cosine, offset.X * cosine - offset.Z * sine};
}

static void calculateSteeringErrors(Guidance& guidance, const FlightState& state) {
  const ClosestPoint& closest = guidance.closest;
  const Offset offset = measureFrom(closest.position, closest.courseDegrees, state.position);
  const double offCourse = state.headingDegrees.value_or(closest.courseDegrees) - closest.courseDegrees;
  // The cosine is negative when the aircraft flies against the course, which swaps the sides: 300
  // m to the right of course 0, the line is on the left at heading 0 and on the right at heading
  // 180. Without a heading, the aircraft is taken to fly along the course.
  guidance.steerRight = offset.right * std::cos(offCourse / degreesPerRadian) <= 0;
  guidance.crossTrackErrorNM = std::abs(offset.right) / metresPerNauticalMile;
  guidance.targetAltitudeFeet = closest.altitudeAbeamMetres / metresPerFoot;
  guidance.altitudeDeviationFeet = state.altitudeMetres / metresPerFoot - guidance.targetAltitudeFeet;
}

static void checkTolerances(Guidance& guidance, const ProcedureSettings& settings, const FlightState& state) {
  // Measured to the nearest place itself, while the cross-track error refers to the extended
  // course line. Beyond the path's end this distance grows even for an aircraft on that line.
  const double aside = calcDistance(state.position, guidance.closest.position);
  const double above = state.altitudeMetres - guidance.closest.altitudeMetres;
  const double faster =
      std::abs(state.groundSpeedKnots.value_or(0)) - std::abs(settings.targetGroundSpeedKnots);
  guidance.courseWarning = settings.checkCourse && aside > settings.positionToleranceMetres;
  guidance.altitudeWarning = settings.checkAltitude && std::abs(above) > settings.altitudeToleranceMetres;
  guidance.groundSpeedWarning = settings.checkGroundSpeed && std::abs(faster) > settings.speedToleranceKnots;
}

static bool isMoving(const FlightState& state) {
  constexpr double slowestKnots = 0.1;
  // An empty optional compares less than a number, so an unknown speed counts as standing still.
  // calcGuidance relies on this before it divides by the speed.
  return state.groundSpeedKnots >= slowestKnots;
}

std::optional<Guidance> calcGuidance(const CourseList& path, const ProcedureSettings& settings,
                                     const FlightState& state, std::size_t firstPoint, bool isDirect) {
  const std::optional<ClosestPoint> closest =
      findClosest(path, state.position, state.altitudeMetres, firstPoint);
  if (!closest) return std::nullopt;
  Guidance guidance;
  guidance.closest = *closest;
  const std::size_t target = isDirect ? path.size() - 1 : findTarget(path, *closest, settings);
  guidance.targetPosition = path[target].position;
  guidance.bearingDegrees = calcBearing(state.position, guidance.targetPosition);
  guidance.lengthNM =
      (calcDistance(state.position, guidance.targetPosition) + calcLength(std::span(path).subspan(target))) /
      metresPerNauticalMile;
  // 10 NM at 120 knots give 300 s.
  if (isMoving(state))
    guidance.secondsEnRoute = int(std::lround(guidance.lengthNM / *state.groundSpeedKnots * secondsPerHour));
  calculateSteeringErrors(guidance, state);
  checkTolerances(guidance, settings, state);
  return guidance;
}

// Without a heading the answer is no, so FlownEntry doesn't advance then.
bool isFollowing(const ClosestPoint& closest, const FlightState& state) {
  constexpr double mostOffCourse = 45, mostAside = 200;  // degrees, metres
  return state.headingDegrees && headingDiff(*state.headingDegrees, closest.courseDegrees) < mostOffCourse &&
         calcDistance(state.position, closest.position) < mostAside;
}

static bool isOnLastStretchBefore(const CourseList& path, std::size_t point, const ClosestPoint& closest) {
  // On the piece that ends at the point, any distance will do. Where short pieces lead up to it,
  // the nearest place may lie on an earlier one: with 120 m left along the path, that still
  // counts.
  if (closest.pieceEnd >= point) return closest.pieceEnd == point;
  double rest = calcDistance(closest.position, path[closest.pieceEnd].position);
  for (std::size_t i = closest.pieceEnd; i < point && rest < arrivalDistance; ++i)
    rest += calcDistance(path[i].position, path[i + 1].position);
  return rest < arrivalDistance;
}

bool hasArrivedAt(const CourseList& path, std::size_t point, const ClosestPoint& closest,
                  const FlightState& state) {
  if (!isMoving(state) || !isOnLastStretchBefore(path, point, closest)) return false;
  const CourseElement& end = path[point];
  const bool isNear = calcDistance(state.position, end.position) < arrivalDistance;
  // Passing is judged by a line across the end's direction, 200 m before the point, however far to
  // the side the aircraft is.
  const bool hasPassed = measureFrom(end.position, end.direction, state.position).ahead > -arrivalDistance;
  const bool isAligned =
      state.headingDegrees && std::abs(Angle180(*state.headingDegrees - end.direction)) < 90;
  return isNear || (hasPassed && isAligned);
}
