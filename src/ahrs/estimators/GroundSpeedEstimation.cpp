/*
 * Judges the fixes and chooses between track and magnetometer for the heading. The warning levels
 * must be set first in a pass, as the choice reads the time of the last good fix, and the attitude
 * then uses that choice.
 */
#include "ahrs/estimators/GroundSpeedEstimation.h"

void GroundSpeedEstimation::setWarningLevels(AttitudeWarnings& levels, ISensor::WarningLevel gnss) {
  isGnssGood = gnss == ISensor::GOOD;
  if (isGnssGood) lastTimeGood = now;
  levels = AttitudeWarnings::followGNSS(gnss, window.hasAcceleration(), window.hasBothSensors());
}

void GroundSpeedEstimation::chooseHeadingSource() {
  constexpr double longestGap = 3, leastSpeed = 2.5;  // seconds, m/s
  const bool isTrackKnown =
      lastTimeGood && now - *lastTimeGood < longestGap && std::min(firstSpeed, lastSpeed) > leastSpeed;
  // So `usesTrack` is false only if there is a field, which calcAttitude reads unchecked.
  usesTrack = (isTrackKnown && !directions.isEmpty()) || !field;
  // Without any track, the one before the gap is as good a guess as north.
  if (!directions.isEmpty()) middleTrack = trackOf(directions.extrapolate(window.getSpan().getMiddle()));
}

Matrix3x3 GroundSpeedEstimation::calcAttitude(const Vector3& gravity) const {
  const Matrix3x3 attitude = window.calcAttitude(gravity);
  return usesTrack ? turnBy(attitude, middleTrack)
                   : turnToMagneticHeading(removeHeadingFromMatrix(attitude), *field);
}
