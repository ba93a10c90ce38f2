/*
 * Builds attitudes from pairs of directions: one that is up and one that lies ahead, at right
 * angles to it. A matrix of such a pair leads from the earth's axes to those in which the pair is
 * given, and its transpose leads back.
 */
#include "ahrs/estimators/parts/AttitudeMath.h"

#include "core/math/Angles.h"
#include "core/math/Quaternion.h"

Vector3 directionOfTrack(double track) {
  return {std::sin(track / degreesPerRadian), 0, std::cos(track / degreesPerRadian)};
}

double trackOf(const Vector3& vector) {
  return Angle0to360(std::atan2(vector.X, vector.Z) * degreesPerRadian);
}

Matrix3x3 turnBy(const Matrix3x3& attitude, double degrees) {
  return createYawMatrix(degrees / degreesPerRadian) * attitude;
}

Matrix3x3 rotationOfVector(const Vector3& turn) {
  const Vector3 axis = directionOf(turn);
  Quaternion rotation;
  rotation.fromAngleAxis(axis.X, axis.Y, axis.Z, turn.getLength());
  return rotation.toMatrix();
}

Vector3 vectorOfRotation(const Matrix3x3& rotation) {
  Quaternion quaternion(rotation);
  if (quaternion.w < 0) quaternion = quaternion * -1;  // the same rotation, the short way round
  Vector3 axis;
  double angle = 0;
  quaternion.toAngleAxis(axis.X, axis.Y, axis.Z, angle);
  return axis * angle;
}

Matrix3x3 halfOf(const Matrix3x3& rotation) {
  return Quaternion::slerp(Quaternion(), Quaternion(rotation), 0.5, slerpEpsilon).toMatrix();
}

bool isFinite(const Matrix3x3& matrix) { return std::isfinite((matrix * Vector3(1, 1, 1)).getLengthSQ()); }

// The direction at right angles to `up` that lies straight above or below the level direction `ahead`.
static Vector3 tiltAhead(const Vector3& ahead, const Vector3& up) {
  // The height makes the dot product with `up` zero, which holds only for an `ahead` whose Y is 0.
  // Callers must rule out an `up.Y` near 0, by which this divides.
  return directionOf({ahead.X, -ahead.dotProduct(up) / up.Y, ahead.Z});
}

Matrix3x3 attitudeOfGravity(const Vector3& gravity) {
  constexpr double nothing = 1e-8;
  if (gravity.getLength() < nothing) return {};
  const Vector3 up = -directionOf(gravity), nose(0, 0, 1);
  if (std::abs(up.Y) >= nothing) return Matrix3x3(up, tiltAhead(nose, up)).getTranspose();
  // On a wing tip, or with the nose straight up or down.
  const Vector3 north = nose - up * up.Z;
  // With the nose straight up, `up` is (0, 0, 1) and `north` vanishes. (0, -1, 0) replaces it: the
  // belly faces north, as after pitching up from level flight.
  return Matrix3x3(up, north.getLength() < nothing ? Vector3(0, -up.Z, 0) : directionOf(north))
      .getTranspose();
}

double calcMagneticHeading(const Matrix3x3& tilt, const Vector3& magneticField) {
  // Level and facing east, the field points to the right: its track is 90, and the heading 180 -
  // 90 = 90.
  return Angle0to360(180 - trackOf(tilt * magneticField));
}

Matrix3x3 turnToMagneticHeading(const Matrix3x3& tilt, const Vector3& magneticField) {
  return turnBy(tilt, calcMagneticHeading(tilt, magneticField));
}

std::optional<Matrix3x3> alignWithPath(const Vector3& acceleration, const Vector3& lift, double track) {
  constexpr double flattest = 0.02;
  const Vector3 feltUp = -directionOf(acceleration), pathUp = directionOf(lift);
  // The last test catches a lift that is steep but tiny: (0, 0.01, 0) has the direction (0, 1, 0)
  // and would pass the others.
  if (std::abs(feltUp.Y) < flattest || std::abs(pathUp.Y) < flattest || std::abs(lift.Y) < flattest)
    return {};
  const Matrix3x3 felt(feltUp, tiltAhead({0, 0, 1}, feltUp));
  const Matrix3x3 path(pathUp, tiltAhead(directionOfTrack(track), pathUp));
  return path * felt.getTranspose();
}

bool isWeightFelt(const Vector3& acceleration) {
  constexpr double least = 0.2;  // m/s²
  return acceleration.getLength() > least;
}

Vector3 calcPathAcceleration(const Matrix3x3& halfTurn, double firstSpeed, double lastSpeed, double seconds) {
  // Row 2 is the nose before the turn, seen from its middle, and the forward vector the nose after
  // it. Without a turn both are (0, 0, 1): from 50 to 54 in 2 seconds gives (0, 0, 2).
  const Vector3 firstDirection = halfTurn.getRow(2), lastDirection = halfTurn.getForwardVector();
  return (lastDirection * lastSpeed - firstDirection * firstSpeed) / seconds;
}
