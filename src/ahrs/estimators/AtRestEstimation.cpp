/*
 * Works out the attitude from gravity and a direction: the tilt comes from the acceleration, the
 * heading from the ground track or the magnetic field. The setters note the latest values and
 * their times, from which calculateRotationMatrix chooses.
 */
#include "ahrs/estimators/AtRestEstimation.h"

using Estimation = AtRestEstimation;

void Estimation::setAverageGroundtrack(double newTrack, TimeSpan span) {
  track = newTrack;
  trackTime = span.getMiddle();
}

void Estimation::setAverageGroundspeed(double speed, TimeSpan span) {
  constexpr double leastForTrack = 5;  // m/s
  if (speed >= leastForTrack) lastTimeMoving = span.getMiddle();
}

void Estimation::setWarningLevels(AttitudeWarnings& levels, ISensor::WarningLevel gnss) {
  levels = {gnss, field ? ISensor::UNRELIABLE : ISensor::WRONG,
            AttitudeWarnings::ofAcceleration(acceleration.has_value())};
}

std::optional<Reference> Estimation::calculateRotationMatrix() {
  const Matrix3x3 tilt = attitudeOfGravity(acceleration.value_or(restingAcceleration));
  // Without any direction the tilt alone is the answer.
  if (!field && !trackTime) return Reference{tilt, true};
  // Without a field, even an old track is used.
  const bool usesTrack = !field || isMovingAlongTrack();
  const Matrix3x3 attitude = usesTrack ? turnBy(tilt, track) : turnToMagneticHeading(tilt, *field);
  return Reference{increments.carryForward(attitude, sampleTime), true};
}

bool Estimation::isMovingAlongTrack() const {
  constexpr double oldest = 5;  // seconds
  // Track from 12 s, last moving at 10 s: at 14.9 s the track counts, at 15 s no longer.
  return trackTime && lastTimeMoving && now - *trackTime < oldest && now - *lastTimeMoving < oldest;
}
