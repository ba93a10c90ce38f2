#include "procedures/geometry/Circuit.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "procedures/geometry/CourseLists.h"
#include "procedures/geometry/Pieces.h"

namespace {

class CircuitBuilder {
 public:
  CircuitBuilder(const CourseList& final, const Circuit::Shape& shape)
      : shape(shape),
        fix(final.front()),
        finalLength(calcDistance(fix.position, final.back().position)),
        gradient((fix.altitudeMetres - shape.elevationMetres) / finalLength),
        turning{shape.knots, standardTurnRate},
        quarterCircle(turning.getRadius() * std::numbers::pi / 2),
        outwards(shape.liftOff.direction + (shape.isLeft ? -90 : 90)),
        upwindEnd(moveAlong(shape.liftOff.position, shape.liftOff.direction, finalLength)) {}

  CourseList layOutDeparture();
  // The part up to the fix. It is laid out backwards from the fix.
  CourseList layOutArrival();

 private:
  // On a final that is all but level, the climb to the pattern's altitude would take a base of many miles:
  // then the turns make the climb.
  bool hasSlope() const { return gradient > 0.01; }
  double getAltitudeAfterTurn() const {
    return hasSlope() ? std::min(shape.patternAltitudeMetres, fix.altitudeMetres + quarterCircle * gradient)
                      : shape.patternAltitudeMetres;
  }
  void turnTo(double course, double altitude) {
    append(path, calcTurn(path.back(), course, altitude, turning));
  }
  void goOn(double metres, double altitude) { append(path, calcLine(path.back(), metres, altitude, 1)); }
  void climbOutwards();

  const Circuit::Shape& shape;
  const CourseElement fix;
  const double finalLength, gradient;
  const Turning turning;
  const double quarterCircle;
  const double outwards;  // the course from the runway to the downwind
  const ChartPosition upwindEnd;
  CourseList path;
};

// Lays out the crosswind leg. The base leg is the same when it is laid out backwards.
void CircuitBuilder::climbOutwards() {
  constexpr double leastClimb = 10;  // metres that are worth a leg
  turnTo(outwards, getAltitudeAfterTurn());
  const double climb = shape.patternAltitudeMetres - path.back().altitudeMetres;
  if (climb > leastClimb) goOn(climb / gradient, shape.patternAltitudeMetres);
}

CourseList CircuitBuilder::layOutDeparture() {
  CourseElement liftOff = shape.liftOff;
  liftOff.highlight = true;
  path = calcLine(liftOff, upwindEnd, fix.altitudeMetres, 1);
  climbOutwards();
  return std::move(path);
}

CourseList CircuitBuilder::layOutArrival() {
  constexpr double mostOffRunway = 65, leastOffRunway = 0.5;  // degrees of the final
  const double runway = shape.liftOff.direction;
  const double offRunway = std::clamp(Angle180(fix.direction - runway), -mostOffRunway, mostOffRunway);
  path = {{fix.position, fix.altitudeMetres, runway + offRunway + 180}};
  climbOutwards();
  const bool isFixBeyondRunway = (shape.isLeft ? -offRunway : offRunway) > leastOffRunway;
  if (isFixBeyondRunway)
    goOn(std::abs(finalLength * std::sin(offRunway / degreesPerRadian)) + quarterCircle,
         path.back().altitudeMetres);

  path.back().altitudeMetres = shape.patternAltitudeMetres;
  turnTo(runway, shape.patternAltitudeMetres);
  const ChartPosition downwindEnd = path.back().position;
  const double offDownwind = Angle180(calcBearing(downwindEnd, upwindEnd) - runway) / degreesPerRadian;
  goOn(std::cos(offDownwind) * calcDistance(downwindEnd, upwindEnd), shape.patternAltitudeMetres);
  turnTo(outwards + 180, shape.patternAltitudeMetres);
  path.erase(path.begin());  // its first turn begins at the fix too
  return reverseCourseList(std::move(path));
}

}  // namespace

Circuit calcCircuit(const CourseList& final, const Circuit::Shape& shape) {
  CircuitBuilder builder(final, shape);
  Circuit circuit{builder.layOutArrival(), builder.layOutDeparture()};
  append(circuit.arrival, final);
  return circuit;
}
