/*
 * Works out where a runway's ends lie and which way they face, from stored thresholds where there
 * are some and otherwise from direction, length and the airport's position.
 * selectThresholdPosition places each end on its own, and correctThresholdPositions then moves
 * both aside together. That move adds to the ends it is given, so it must run just once on them.
 * lowerAccuracyOnMismatch works apart from this and compares stored thresholds with the stored
 * length.
 */
#include "chart/elements/airport/RunwayEnds.h"

#include <algorithm>
#include <cmath>

#include "chart/elements/AirportElement.h"
#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "core/units/UnitConverter.h"

using Vector = irr::core::vector3d<double>;

// The lower limit of 10 m keeps guessed ends apart, so that the line between them has a direction.
static double assumedLengthMetres(const Runway& runway) {
  constexpr double shortest = 10, usual = 600;
  return runway.lengthFeet > 0 ? std::max(runway.lengthFeet * units::metresPerFoot, shortest) : usual;
}

// How far the runway is moved to the right. 0 unless it is one of two parallel runways whose place is a
// guess.
static double sidewaysShiftMetres(const Runway& runway) {
  constexpr double widthsApart = 4, withoutWidthFeet = 120, farthestFeet = 300;
  // 1 for a name such as "09R", -1 for "09L" and 0 for others. At a width of 50 ft, "09R" moves
  // 200 ft to the right; from 75 ft on the shift stays at 300 ft.
  const int side = runway.Name0.ends_with('R') - runway.Name0.ends_with('L');
  if (runway.hasThreshold()) return 0;
  const double feet =
      runway.Width < 0 ? withoutWidthFeet : std::min(widthsApart * runway.Width, farthestFeet);
  return side * feet * units::metresPerFoot;
}

double selectRunwayDirection(const Runway& runway, bool first) {
  // One threshold alone gives no bearing, so the stored direction is used then.
  if (runway.threshold0 && runway.threshold1)
    return calcBearing(*runway.getThreshold(first), *runway.getThreshold(!first));
  return first ? runway.direction : Angle0to360(runway.direction + 180.);
}

std::optional<int> selectThresholdElevation(const AirportElement& airport, const Runway& runway, bool first) {
  const std::optional<int>& own = first ? runway.elevationFeet0 : runway.elevationFeet1;
  return own ? own : airport.elevationFeet;
}

ChartPosition selectThresholdPosition(const AirportElement& airport, const Runway& runway, bool first) {
  if (runway.getThreshold(first)) return *runway.getThreshold(first);
  const std::optional<ChartPosition>& otherEnd = runway.getThreshold(!first);
  // From a known other end it is a full length to this one, from the airport in the middle only
  // half. End 0 lies against the landing direction, hence the minus: a 600 m runway without
  // thresholds reaches from -300 m to 300 m.
  const double metres = assumedLengthMetres(runway) * (otherEnd ? 1 : 0.5) * (first ? -1 : 1);
  const double direction = runway.direction / degreesPerRadian;
  return fromLocalFrame(otherEnd.value_or(airport.position),
                        Vector(std::sin(direction), 0, std::cos(direction)) * metres);
}

RunwayEnds selectAndCorrectThresholdPositions(const AirportElement& airport, const Runway& runway) {
  const RunwayEnds ends{selectThresholdPosition(airport, runway, true),
                        selectThresholdPosition(airport, runway, false)};
  // Without a shift the positions are returned untouched, not sent through the local frame and
  // back.
  if (sidewaysShiftMetres(runway) == 0) return ends;
  Vector end0 = toLocalFrame(airport.position, ends.end0, 0);
  Vector end1 = toLocalFrame(airport.position, ends.end1, 0);
  correctThresholdPositions(runway, end0, end1);
  return {fromLocalFrame(airport.position, end0), fromLocalFrame(airport.position, end1)};
}

void correctThresholdPositions(const Runway& runway, Vector& end0, Vector& end1) {
  // The vector points to the right of the way from end 0 to end 1: for a runway due north, from Z
  // = 0 to Z = 600, it is (600, 0, 0), which is east. Its Y is 0, so elevations stay as they are.
  const Vector shift = Vector(end1.Z - end0.Z, 0, end0.X - end1.X).normalize() * sidewaysShiftMetres(runway);
  end0 += shift;
  end1 += shift;
}

void lowerAccuracyOnMismatch(Runway& runway) {
  constexpr double alwaysWrongMetres = 1000;
  if (!runway.threshold0 || !runway.threshold1 || runway.lengthFeet <= 0) return;
  const double length = runway.lengthFeet * units::metresPerFoot;
  const double error = std::abs(calcDistance(*runway.threshold0, *runway.threshold1) - length);
  // The limit is half the length, but at most 1000 m: 3000 ft are 914.4 m and allow less than
  // 457.2 m of error, while 10000 ft stop at 1000 m.
  if (error >= std::min(length / 2, alwaysWrongMetres)) runway.Accuracy = LOW_ACCURACY;
}
