/*
 * Finds gravity's direction between the two newest fixes by adding the path's own acceleration to
 * the felt force, and smooths it over successive pairs. The smoothed tilt is turned to the track,
 * and the gyro carries it from the middle of the pair to now.
 */
#include "ahrs/estimators/SmoothedGravityEstimation.h"

static constexpr int newer = VelocityPair::newer, older = VelocityPair::older;
// m/s; below it a velocity's direction is noise.
static constexpr double leastSpeed = 1;

// The attitude that faces in that direction with the wings level.
static Matrix3x3 faceAlong(const Vector3& direction) {
  // The direction must have length 1, else the difference isn't at right angles to it.
  return {directionOf(Vector3(0, 1, 0) - direction * direction.Y), direction};
}

std::optional<Reference> SmoothedGravityEstimation::calculateRotationMatrix() {
  const std::optional<TimeSpan> span = fixes.getSpan();
  if (!span) return {};
  // Many passes can see the same pair; its gravity must enter the smoothing only once.
  if (span->getMiddle() > gravityDirections.getLastTime())
    gravityDirections.addSample(directionOf(calcGravity(*span)), span->getMiddle());
  const Matrix3x3 tilt = attitudeOfGravity(gravityDirections.getBlurredValue());
  return Reference{increments.carryForward(turnBy(tilt, fixes.getMiddleTrack()), span->getMiddle()),
                   isTrustworthy(*span)};
}

Matrix3x3 SmoothedGravityEstimation::calcTurnOfPath() const {
  const Vector3 from = fixes.getVelocity(older), to = fixes.getVelocity(newer);
  if (from.getLength() < leastSpeed || to.getLength() < leastSpeed) return {};
  // The transpose expresses the new direction in the axes of the old path, so the result is the
  // turn between them, not an attitude to the earth.
  return faceAlong(faceAlong(directionOf(from)).getTranspose() * directionOf(to));
}

Vector3 SmoothedGravityEstimation::calcGravity(TimeSpan span) const {
  // Half the turn stands for the middle of the span, the time under which the gravity is stored.
  Vector3 own = calcPathAcceleration(halfOf(calcTurnOfPath()), fixes.getGroundSpeed(older),
                                     fixes.getGroundSpeed(newer), span.getLength());
  own.Y = std::clamp(own.Y, -2 * units::gravity, 2 * units::gravity);  // altitudes jump
  return own + accelerations.calcMean(span).value_or(restingAcceleration);
}

bool SmoothedGravityEstimation::isTrustworthy(TimeSpan span) const {
  constexpr double oldest = 1.5;  // seconds
  // The slower of the two fixes decides, as one without a clear direction spoils the turn.
  const bool isMoving = std::min(fixes.getGroundSpeed(older), fixes.getGroundSpeed(newer)) >= leastSpeed;
  const bool areFixesGood =
      isGnssGood && !isFixRejected && rating == GPS_Filter::GOOD && now - span.to < oldest;
  return isMoving && areFixesGood && !accelerations.isEmpty();
}
