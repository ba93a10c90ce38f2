/*
 * Keeps short histories of fixes and sensors and evaluates them all at one moment, `lag` seconds
 * ago. Speed, turn rate and thrust at that moment separate gravity from the felt force, and the
 * track or magnetic field adds the heading. The gyro's rotation since then is multiplied on last,
 * and its angle later weakens the pull.
 */
#include "ahrs/estimators/PastMomentEstimation.h"

#include <numbers>

void PastMomentEstimation::setAverageGroundtrack(double track, TimeSpan span) {
  lastFixTime = span.to;
  directions.add(directionOfTrack(track), span.getMiddle());
}

void PastMomentEstimation::addSmoothed(TimeSeries<Vector3>& series, const Vector3& value, double time) {
  constexpr double secondsToATenth = 0.1;
  const double oldShare =
      series.isEmpty() ? 0 : std::pow(0.1, (time - series.getLastTime()) / secondsToATenth);
  // A sample 0.1 seconds after the last one keeps a tenth of the old value, one after 0.02 seconds
  // about 63 percent. The first is taken whole.
  series.add(value * (1 - oldShare) + series.getLastValue() * oldShare, time);
}

void PastMomentEstimation::setWarningLevels(AttitudeWarnings& levels, ISensor::WarningLevel gnss) {
  isGnssGood = gnss == ISensor::GOOD;
  // The steadiness is that of the pass before, as watchFixes runs only later, in the calculation.
  levels = AttitudeWarnings::followGNSS(gnss, !accelerations.isEmpty(),
                                        areFixesSteady && increments.hasReceived());
}

std::optional<Reference> PastMomentEstimation::calculateRotationMatrix() {
  constexpr double leastForTrack = 0.25;  // m/s
  // Must come first: without steady fixes the motion below is zero, which also leaves the heading
  // to the magnetometer.
  watchFixes();
  const double then = now - lag;
  const auto [speed, thrust] = areFixesSteady ? calcMotion(then) : Motion();
  const Vector3 rate = rates.at(then);
  const Matrix3x3 tilt =
      attitudeOfGravity(accelerations.at(then) + Vector3(speed * rate.Y, -speed * rate.X, thrust));

  usesTrack = speed >= leastForTrack;
  const Matrix3x3 attitude =
      usesTrack ? turnBy(tilt, trackOf(directions.at(then))) : turnToMagneticHeading(tilt, fields.at(then));
  const Matrix3x3 rotationSince = increments.integrate(then, now);
  carriedAngle = vectorOfRotation(rotationSince).getLength();
  return Reference{attitude * rotationSince, areFixesSteady};
}

double PastMomentEstimation::getErrorKeptPerSecond() const {
  // A carried turn of 45 degrees is a quarter of pi, with the root 0.5, so a share of 0.2 becomes
  // 0.6. At 180 degrees nothing is corrected.
  return std::lerp(IRotationEstimation::getErrorKeptPerSecond(), 1,
                   std::sqrt(carriedAngle / std::numbers::pi));
}

// The fixes count once they have come without a break since the moment that we look at.
void PastMomentEstimation::watchFixes() {
  constexpr double longestPause = 2;  // seconds
  if (!lastFixTime || now - *lastFixTime >= longestPause)
    fixesFlowSince.reset();
  else if (!fixesFlowSince)
    fixesFlowSince = now;
  // If the fixes return at second 100, they count after 102.75.
  areFixesSteady = fixesFlowSince && now - *fixesFlowSince > lag;
}

PastMomentEstimation::Motion PastMomentEstimation::calcMotion(double time) const {
  // A receiver tells of a change in speed about a second late.
  const double thrust = (speeds.extrapolate(time + 1.25) - speeds.extrapolate(time + 0.75)) / 0.5;
  // The way through the air is longer than that over the ground. At a steep pitch that is too uncertain.
  constexpr double largestStretch = 1.5;
  const double sinOfPitch = (accelerations.at(time).Z + thrust) / units::gravity;
  // Noise can push the sine beyond 1, and the root must not get a negative number. A sine of 0.6
  // gives a cosine of 0.8 and a stretch of 1.25; a sine of 0.8 gives 0.6, too steep, so the
  // stretch is 1.
  const double cosOfPitch = std::sqrt(std::max(0.0, 1 - sinOfPitch * sinOfPitch));
  const double stretch = cosOfPitch > 1 / largestStretch ? 1 / cosOfPitch : 1;
  return {speeds.at(time) * stretch, thrust * stretch};
}
