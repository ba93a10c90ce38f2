/*
 * Prepares the speeds of one window per pass, then turns each hypothesis into an attitude by
 * varying speed and acceleration around them.
 */
#include "ahrs/estimators/DeltaRotationParticleEstimation.h"

void DeltaRotationParticleEstimation::prepareCalculations() {
  window.moveTo({now - 2, now - 1});

  firstSpeed = getSpeedAt(now - 2);
  lastSpeed = getSpeedAt(now - 1);
  largestSpeedChange = std::max(std::abs(lastSpeed - firstSpeed), std::abs(getSpeedAt(now) - lastSpeed));
  const bool isWindowCovered = isGnssGood && !speeds.isEmpty() && speeds.getLastTime() >= now - 1;
  // With equal speeds at both ends, the window holds no guessed speed change.
  if (!isWindowCovered) firstSpeed = lastSpeed = speeds.getLastValue();
  chooseHeadingSource();
}

std::optional<Reference> DeltaRotationParticleEstimation::calculateRotationMatrix() {
  constexpr double speedDoubt = 0.05;  // of the speed
  const double scale = 1 + speedDoubt * hypothesis.speedWeight;
  Vector3 gravity = window.calcGravity(scale * firstSpeed, scale * lastSpeed);
  // The cap lets a weight of -1 mirror Z at most: 1 becomes -1, or 0 if the speed changed by only
  // 0.5.
  gravity.Z += 2 * std::min(std::abs(gravity.Z), largestSpeedChange) * hypothesis.accelerationWeight;
  return Reference{calcAttitude(gravity), window.hasBothSensors()};
}
