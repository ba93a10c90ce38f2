// Where an aircraft is in relation to a path. These are plain functions of their arguments, and none
// allocates memory.
#pragma once

#include <cstddef>
#include <optional>

#include "procedures/CourseElement.h"
#include "procedures/ProcedureSettings.h"

// What guidance needs to know of the aircraft.
struct FlightState {
  ChartPosition position;
  double altitudeMetres = 0;
  std::optional<double> groundSpeedKnots;
  std::optional<double> headingDegrees;  // degrees true
};

// The place of a path that is nearest to the aircraft, in all three dimensions.
struct ClosestPoint {
  ChartPosition position;
  double courseDegrees = 0;  // of the piece there, -180 to 180
  double altitudeMetres = 0;
  // The altitude of that piece, in metres, where the aircraft is over the ground. Beyond the piece's
  // ends it is that of the nearer end.
  double altitudeAbeamMetres = 0;
  std::size_t pieceEnd = 0;  // the index of the point at which that piece ends
};

struct Guidance {
  ClosestPoint closest;
  ChartPosition targetPosition;       // the next real turn, else the path's end
  double bearingDegrees = 0;          // to that target, 0 to 360
  double lengthNM = 0;                // to that target, and from there along the path to its end
  std::optional<int> secondsEnRoute;  // seconds for that length; nothing at a standstill
  double crossTrackErrorNM = 0;       // over the ground, without sign
  bool steerRight = false;            // the course line lies to the right of the aircraft's nose
  double targetAltitudeFeet = 0;      // abeam the aircraft
  double altitudeDeviationFeet = 0;   // above the target altitude
  bool altitudeWarning = false, courseWarning = false, groundSpeedWarning = false;
};

// Of two pieces that are equally near, the earlier one counts. Pieces before `firstPoint` don't count.
// Nothing for an empty path.
std::optional<ClosestPoint> findClosest(const CourseList& path, ChartPosition position, double altitude,
                                        std::size_t firstPoint = 0);
// Nothing for an empty path. With `isDirect` the target is the path's end: the aircraft makes the turn
// towards it in its own way.
std::optional<Guidance> calcGuidance(const CourseList& path, const ProcedureSettings& settings,
                                     const FlightState& state, std::size_t firstPoint = 0,
                                     bool isDirect = false);

// Whether the aircraft flies along the path there. Otherwise it only crosses that piece, on its way along
// another one.
bool isFollowing(const ClosestPoint& closest, const FlightState& state);

// A point counts as reached from this many metres before it.
constexpr double arrivalDistance = 200;
// Whether the aircraft has followed the path up to that point: it is close to the point, or has passed it
// flying in its direction. Crossing the point on the way along another part of the path doesn't count.
bool hasArrivedAt(const CourseList& path, std::size_t point, const ClosestPoint& closest,
                  const FlightState& state);
