#include "chart/elements/airport/RunwayEnds.h"

#include <algorithm>
#include <cmath>

#include "chart/elements/AirportElement.h"
#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "core/units/UnitConverter.h"

using Vector = irr::core::vector3d<double>;

static double assumedLengthMetres(const Runway& runway) {
  constexpr double shortest = 10, usual = 600;
  return runway.Len > 0 ? std::max(runway.Len * units::metresPerFoot, shortest) : usual;
}

// How far the runway is moved to the right. 0 unless it is one of two parallel runways whose place is a
// guess.
static double sidewaysShiftMetres(const Runway& runway) {
  constexpr double widthsApart = 4, withoutWidthFeet = 120, farthestFeet = 300;
  const int side = runway.Name0.ends_with('R') - runway.Name0.ends_with('L');
  if (runway.hasThreshold()) return 0;
  const double feet =
      runway.Width < 0 ? withoutWidthFeet : std::min(widthsApart * runway.Width, farthestFeet);
  return side * feet * units::metresPerFoot;
}

double selectRunwayDirection(const Runway& runway, bool first) {
  if (runway.threshold0 && runway.threshold1)
    return calcBearing2(*runway.getThreshold(first), *runway.getThreshold(!first));
  return first ? runway.Dir : Angle0to360(runway.Dir + 180.);
}

std::optional<int> selectThreshholdElevation(const AirportElement& airport, const Runway& runway,
                                             bool first) {
  const std::optional<int>& own = first ? runway.Ele0 : runway.Ele1;
  return own ? own : airport.Ele;
}

ChartPosition selectThreshholdPosition(const AirportElement& airport, const Runway& runway, bool first) {
  if (runway.getThreshold(first)) return *runway.getThreshold(first);
  const std::optional<ChartPosition>& otherEnd = runway.getThreshold(!first);
  const double metres = assumedLengthMetres(runway) * (otherEnd ? 1 : 0.5) * (first ? -1 : 1);
  const double direction = runway.Dir / degreesPerRadian;
  return Vector3df642ChartPosition(otherEnd.value_or(airport.position),
                                   Vector(std::sin(direction), 0, std::cos(direction)) * metres);
}

RunwayEnds selectAndCorrectThresholdPositions(const AirportElement& airport, const Runway& runway) {
  const RunwayEnds ends{selectThreshholdPosition(airport, runway, true),
                        selectThreshholdPosition(airport, runway, false)};
  if (sidewaysShiftMetres(runway) == 0) return ends;
  Vector end0 = ChartPosition2Vector3df64(airport.position, ends.end0, 0);
  Vector end1 = ChartPosition2Vector3df64(airport.position, ends.end1, 0);
  correctThreshholdPosition(runway, end0, end1);
  return {Vector3df642ChartPosition(airport.position, end0),
          Vector3df642ChartPosition(airport.position, end1)};
}

void correctThreshholdPosition(const Runway& runway, Vector& end0, Vector& end1) {
  const Vector shift = Vector(end1.Z - end0.Z, 0, end0.X - end1.X).normalize() * sidewaysShiftMetres(runway);
  end0 += shift;
  end1 += shift;
}

void checkPosLengthAccuracy(Runway& runway) {
  constexpr double alwaysWrongMetres = 1000;
  if (!runway.threshold0 || !runway.threshold1 || runway.Len <= 0) return;
  const double length = runway.Len * units::metresPerFoot;
  const double error = std::abs(calcDistance2(*runway.threshold0, *runway.threshold1) - length);
  if (error >= std::min(length / 2, alwaysWrongMetres)) runway.Accuracy = LOW_ACCURACY;
}
