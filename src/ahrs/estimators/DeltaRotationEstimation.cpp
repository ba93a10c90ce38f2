#include "ahrs/estimators/DeltaRotationEstimation.h"

void DeltaRotationEstimation::setAverageGroundtrack(double track, TimeSpan span) {
  GroundSpeedEstimation::setAverageGroundtrack(track, span);
  trackRate.add(track, span.getMiddle());
}

void DeltaRotationEstimation::forgetFixes() {
  GroundSpeedEstimation::forgetFixes();
  trackRate = {};
}

void DeltaRotationEstimation::prepareCalculations() {
  window.moveTo({now - TurnWindow::reach, now});
  firstSpeed = getSpeedAt(now - TurnWindow::reach);
  lastSpeed = getSpeedAt(now);
  if (isSpeedChangeFromWind() && !isWindKnown) firstSpeed = lastSpeed = (firstSpeed + lastSpeed) / 2;
  chooseHeadingSource();
}

std::optional<Reference> DeltaRotationEstimation::calculateRotationMatrix() {
  return Reference{calcAttitude(window.calcGravity(firstSpeed, lastSpeed)), window.hasBothSensors()};
}

// Turning in wind changes the ground speed, though nothing pushes along the nose. This shows in a track that
// turns at another rate than the nose.
bool DeltaRotationEstimation::isSpeedChangeFromWind() {
  constexpr double slight = 1.5, standard = 3, steep = 5, mismatch = 1;  // degrees per second
  constexpr double aftermath = 1;                                        // seconds
  const double yawRate = Angle180(trackOf(window.getRotation().getForwardVector())) / TurnWindow::reach;
  const double faster = std::max(std::abs(trackRate.getRate()), std::abs(yawRate));
  const bool isTurning =
      faster > steep || (faster > slight && std::abs(trackRate.getRate() - yawRate) > mismatch);
  if (isTurning && faster > standard) lastTimeTurning = now;
  return isTurning || (lastTimeTurning && now - *lastTimeTurning < aftermath);
}
