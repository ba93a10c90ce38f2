/*
 * Turns successive fixes into a velocity and an acceleration, and carries the last fix forward
 * with them. `add` must have returned true once before `tell`, which reads a list that the first
 * moving fix creates. A velocity between two fixes belongs to the middle of the time between them,
 * and the smoothed one is dated by the middle of the span before.
 */
#include "ahrs/fusion/gnss/FixMotion.h"

#include "ahrs/estimators/IRotationEstimation.h"
#include "ahrs/fusion/gnss/Fixes.h"
#include "core/math/Geodesy.h"

// Adds the value to the list, and returns the list's smoothed one.
static Vector3 addTo(std::optional<SampleList<Vector3>>& list, const Vector3& value, double time,
                     double width) {
  constexpr double spacing = 0.05;
  if (list)
    list->addSample(value, time);
  else
    list.emplace(value, time, nullptr, nullptr, spacing, width);
  return list->getBlurredValue();
}

FixMotion::FixMotion(const GPS_Data& firstFix, double now)
    : fix(firstFix), fixSpan{now, now}, accelerationSpan{now, now} {}

bool FixMotion::add(const GPS_Data& newFix, double now) {
  constexpr double velocityWidth = 2.0 / 3, accelerationWidth = 1;  // seconds
  // The spans stay as well, so the next move is spread over the whole time since the last one.
  if (isSamePlace(newFix, fix)) return false;
  // The smoothed fix is about one period late.
  accelerationSpan = {accelerationSpan.to, fixSpan.getMiddle()};
  // The acceleration span needs the old value, so this comes second. With fixes at 0, 1, 2 and 3
  // s, the last call gives an acceleration span of 0.5 to 1.5 s and a fix span of 2 to 3 s.
  fixSpan = {fixSpan.to, now};

  Vector3 measured =
      directionOfTrack(newFix.groundTrack) * (newFix.groundSpeedKnots * units::metresPerSecondPerKnot);
  // Stored before the climb is put into Y, because the wind is learnt from level velocities.
  levelVelocities.add(measured, fixSpan.getMiddle());
  if (fixSpan.getLength() > 0 && fix.altitudeAvailable && newFix.altitudeAvailable)
    measured.Y = (newFix.altitudeMetres - fix.altitudeMetres) / fixSpan.getLength();
  fix = newFix;

  // On the first call the acceleration span is empty, so the jump from zero to flying speed gives
  // no acceleration.
  const Vector3 before = velocity;
  velocity = addTo(velocities, measured, accelerationSpan.to, velocityWidth);
  acceleration =
      accelerationSpan.getLength() > 0 ? (velocity - before) / accelerationSpan.getLength() : Vector3();
  addTo(accelerations, acceleration, accelerationSpan.getMiddle(), accelerationWidth);
  return true;
}

// Earlier speeds are worked out anew: a wind that becomes known, or is forgotten, is no acceleration.
void FixMotion::setWind(const std::optional<Vector3>& wind) {
  isWindKnown = wind.has_value();
  const Vector3 air = wind.value_or(Vector3());
  speeds = levelVelocities.map([&](const Vector3& velocity) { return (velocity - air).getLength(); });
}

void FixMotion::tell(IRotationEstimation& estimator) const {
  estimator.setAverageLift(accelerations->getBlurredValue() - restingAcceleration, accelerationSpan);
  estimator.setAverageVelocity(velocity, fixSpan);
  estimator.setAverageGroundtrack(fix.groundTrack, fixSpan);
  estimator.setAverageGroundspeed(fix.groundSpeedKnots * units::metresPerSecondPerKnot, fixSpan);
  estimator.setLastSpeeds(speeds, isWindKnown);
}

bool FixMotion::reckon(GPS_Data& record, double seconds) const {
  constexpr double keptPerSecond = 0.85;         // of the acceleration
  constexpr double steep = 20, impossible = 30;  // m/s up or down
  const double fadingTime = -1 / std::log(keptPerSecond);
  // The acceleration fades with a time constant of about 6.15 s. After 1 s the velocity has
  // changed by 0.92 times the acceleration, not by all of it.
  const double effectiveTime = fadingTime * (1 - std::pow(keptPerSecond, seconds));
  const Vector3 reached = velocity + acceleration * effectiveTime;
  const double level = std::hypot(reached.X, reached.Z), vertical = std::abs(reached.Y);
  // 25 m/s up or down passes only with at least as much level speed. Nothing has been written to
  // the record yet.
  if (vertical > impossible || (vertical > steep && vertical > level)) return false;

  // The integral of that velocity: in the first second the acceleration adds 0.47 times its value
  // in metres, where a steady one would add 0.5.
  const Vector3 way = velocity * seconds + acceleration * (fadingTime * (seconds - effectiveTime));
  const ChartPosition position = fromLocalFrame({fix.longitude, fix.latitude}, way);
  record.longitude = Angle180(position.longitude);
  record.latitude = position.latitude;
  record.altitudeMetres = fix.altitudeMetres + way.Y;
  record.groundSpeedKnots = level / units::metresPerSecondPerKnot;
  return true;
}
