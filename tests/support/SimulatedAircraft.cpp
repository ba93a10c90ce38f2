/*
 * Moves an aircraft in small steps along the headings that the guidance suggests, and hands its
 * state to a test's sensor. Each step first turns and climbs within fixed limits, then moves the
 * position along the new heading.
 */
#include "support/SimulatedAircraft.h"

#include <algorithm>
#include <cmath>

#include "core/math/Angles.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/Position_Data.h"
#include "support/Sensors.h"

// The farther the aircraft is from its course, the more directly it flies back.
static double chooseHeading(const Guidance& guidance, double heading) {
  // This far from the course the aircraft closes in at 45 degrees, since atan(1) is 45 degrees; on
  // the course the angle is 0.
  constexpr double aimAheadMetres = 200;
  // The side to steer to is seen from the cockpit. Against the course, the pilot's right is the
  // course's left, so the side is swapped.
  const bool fliesAgainstCourse = std::abs(Angle180(heading - guidance.closest.courseDegrees)) > 90;
  const double side = guidance.steerRight != fliesAgainstCourse ? 1 : -1;
  return guidance.closest.courseDegrees +
         side * std::atan(guidance.crossTrackErrorNM * 1852 / aimAheadMetres) * degreesPerRadian;
}

void SimulatedAircraft::step(const std::optional<Guidance>& guidance) {
  // That is 1.5 degrees and 2.5 metres in a step of 0.25 s.
  constexpr double mostTurn = 6 * secondsPerStep, mostClimb = 10 * secondsPerStep;  // degrees, metres
  constexpr double metresPerDegree = 111195;
  if (guidance) {
    const double turn = Angle180(chooseHeading(*guidance, heading) - heading);
    heading = Angle0to360(heading + std::clamp(turn, -mostTurn, mostTurn));
    altitude -= std::clamp(guidance->altitudeDeviationFeet * 0.3048, -mostClimb, mostClimb);
  }
  const double degrees = knots * 1852 / 3600 * secondsPerStep / metresPerDegree;
  // A degree of longitude shrinks with the cosine of the latitude: at 60 degrees, the same way
  // east covers twice as many degrees.
  const double east = std::sin(heading / degreesPerRadian) / std::cos(position.latitude / degreesPerRadian);
  position = {Angle180(position.longitude + degrees * east),
              position.latitude + degrees * std::cos(heading / degreesPerRadian)};
}

void SimulatedAircraft::report(TestSensor& sensor) const {
  sensor.put(Position_Data(position.longitude, position.latitude, 0));
  sensor.put(Altitude_Data(altitude, 0));
  sensor.put(GroundSpeed_Data(knots, 0));
  sensor.put(Heading_Data(heading, 0));
}
