/*
 * Finds the tilt at an assumed speed and turns it to the predicted track, or to the magnetic
 * heading without one. The measured ground speed only tells whether the track means anything.
 * Prediction and window don't depend on the assumed speed, so they are prepared once before the
 * calculations.
 */
#include "ahrs/estimators/FixedVelocityDeltaRotationEstimation.h"

using Estimation = FixedVelocityDeltaRotationEstimation;

void Estimation::setAverageGroundtrack(double track, TimeSpan span) {
  if (track == -1)
    trackRate = {};
  else
    trackRate.add(track, span.getMiddle());
}

void Estimation::setAverageGroundspeed(double groundSpeed, TimeSpan span) {
  constexpr double leastForTrack = 5;  // m/s
  if (groundSpeed > leastForTrack) lastTimeMoving = span.getMiddle();
}

void Estimation::setWarningLevels(AttitudeWarnings& levels, ISensor::WarningLevel) {
  // The speed is assumed, so attitude and heading stay unreliable however good the fixes are.
  levels = AttitudeWarnings::followGNSS(ISensor::UNRELIABLE, window.hasAcceleration());
}

void Estimation::prepareCalculations() {
  window.moveTo({now - TurnWindow::reach, now});
  const std::optional<double> track = predictTrack();
  turnToTrack = track ? std::optional(turnBy({}, *track)) : std::nullopt;
}

std::optional<Reference> Estimation::calculateRotationMatrix() {
  const Matrix3x3 tilt = removeHeadingFromMatrix(window.calcAttitude(window.calcGravity(speed, speed)));
  return Reference{turnToTrack ? *turnToTrack * tilt : turnToMagneticHeading(tilt, field.value_or(Vector3())),
                   window.hasBothSensors()};
}

std::optional<double> Estimation::predictTrack() const {
  constexpr double turnsOnFor = 3, holdsFor = 6;  // seconds
  if (!trackRate.getTime() || !lastTimeMoving) return {};
  const double age = now - *trackRate.getTime();
  if (age >= holdsFor || now - *lastTimeMoving >= holdsFor) return {};
  // The turn goes on for three seconds, then the track is held: 90 degrees at 3 degrees per second
  // gives 99 after four seconds. From six seconds on there is none.
  return trackRate.getTrack() + std::min(age, turnsOnFor) * trackRate.getRate();
}
