/*
 * Turns rotations between matrix, axis with angle, and quaternion, and blends them. A quaternion
 * and its negative mean the same rotation, which the comparing and blending methods take into
 * account. The matrix conversions and the angles hold only for length 1, so the results of
 * blending in slerp are normalized.
 */
#include "core/math/Quaternion.h"

#include <algorithm>
#include <cmath>

#include "core/math/Matrix3x3.h"

// The direction of a shorter axis is only rounding errors.
static constexpr double shortestAxis = 1e-9;

// One component is worked out first, and the others are divided by it. So it must be one that is far from 0,
// or rounding errors would decide about the others.
Quaternion::Quaternion(const Matrix3x3& m) {
  const double trace = m(0, 0) + m(1, 1) + m(2, 2);
  // The trace is 4 * w * w - 1, so a positive one means that w is beyond 0.5 in size. Otherwise
  // the largest diagonal element shows which of x, y and z is the largest, and that one is at
  // least 0.5. A half turn around y has the diagonal -1, 1, -1: s is 4, y is 1 and the rest 0.
  if (trace > 0) {
    const double s = 2 * std::sqrt(1 + trace);
    *this = {(m(2, 1) - m(1, 2)) / s, (m(0, 2) - m(2, 0)) / s, (m(1, 0) - m(0, 1)) / s, s / 4};
  } else if (m(0, 0) > m(1, 1) && m(0, 0) > m(2, 2)) {
    const double s = 2 * std::sqrt(1 + m(0, 0) - m(1, 1) - m(2, 2));
    *this = {s / 4, (m(0, 1) + m(1, 0)) / s, (m(2, 0) + m(0, 2)) / s, (m(2, 1) - m(1, 2)) / s};
  } else if (m(1, 1) > m(2, 2)) {
    const double s = 2 * std::sqrt(1 + m(1, 1) - m(0, 0) - m(2, 2));
    *this = {(m(0, 1) + m(1, 0)) / s, s / 4, (m(1, 2) + m(2, 1)) / s, (m(0, 2) - m(2, 0)) / s};
  } else {
    const double s = 2 * std::sqrt(1 + m(2, 2) - m(0, 0) - m(1, 1));
    *this = {(m(0, 2) + m(2, 0)) / s, (m(1, 2) + m(2, 1)) / s, s / 4, (m(1, 0) - m(0, 1)) / s};
  }
  normalize();
}

void Quaternion::fromAngleAxis(double axisX, double axisY, double axisZ, double angle) {
  // A quaternion holds half the angle: 90 degrees around y gives about (0, 0.707, 0, 0.707).
  const double s = std::sin(angle / 2);
  *this = {axisX * s, axisY * s, axisZ * s, std::cos(angle / 2)};
}

void Quaternion::toAngleAxis(double& axisX, double& axisY, double& axisZ, double& angle) const {
  const double length = std::hypot(x, y, z);
  // Rounding can push w just past 1, where acos would give NaN; that too counts as no rotation.
  if (length < shortestAxis || std::abs(w) > 1) {
    axisX = axisZ = angle = 0;
    axisY = 1;
    return;
  }
  axisX = x / length;
  axisY = y / length;
  axisZ = z / length;
  // The angle runs from 0 to 2 pi; a negative w gives more than pi.
  angle = 2 * std::acos(w);
}

Matrix3x3 Quaternion::toMatrix() const {
  return {1 - 2 * (y * y + z * z), 2 * (x * y - w * z),     2 * (x * z + w * y),
          2 * (x * y + w * z),     1 - 2 * (x * x + z * z), 2 * (y * z - w * x),
          2 * (x * z - w * y),     2 * (y * z + w * x),     1 - 2 * (x * x + y * y)};
}

void Quaternion::normalize() {
  const double squaredLength = dotProduct(*this);
  // The length must not be 0, as there would be no direction to keep.
  if (squaredLength != 1) *this = *this * (1 / std::sqrt(squaredLength));
}

double Quaternion::dotProduct(const Quaternion& other) const {
  return x * other.x + y * other.y + z * other.z + w * other.w;
}

double Quaternion::angleWith(const Quaternion& other) const {
  // The absolute value picks the shorter of the two ways, and the limit keeps rounding errors from
  // making acos return NaN. The dot product is the cosine of half the angle, hence the factor 2.
  return 2 * std::acos(std::min(std::abs(dotProduct(other)), 1.0));
}

Quaternion Quaternion::operator+(const Quaternion& other) const {
  return {x + other.x, y + other.y, z + other.z, w + other.w};
}

Quaternion Quaternion::operator*(double factor) const {
  return {x * factor, y * factor, z * factor, w * factor};
}

Quaternion Quaternion::lerp(const Quaternion& q1, const Quaternion& q2, double t) {
  return q1 * (1 - t) + q2 * t;
}

Quaternion Quaternion::slerp(const Quaternion& q1, const Quaternion& q2, double t, double epsilon) {
  const double cosine = q1.dotProduct(q2);
  // -q1 stands for the same rotation as q1, and lies on the shorter way to q2.
  const Quaternion start = cosine < 0 ? q1 * -1 : q1;
  const double closeness = std::min(std::abs(cosine), 1.0);
  Quaternion result;
  // For nearly equal rotations the sine of the angle comes close to 0 and can't be divided by, so
  // they are blended linearly. Epsilon must be above 0 to catch equal ones.
  if (closeness <= 1 - epsilon) {
    const double angle = std::acos(closeness);
    // The two weights follow the arc, so equal steps of t turn by equal angles: t = 0.5 between 0
    // and 90 degrees gives 45.
    result = (start * std::sin((1 - t) * angle) + q2 * std::sin(t * angle)) * (1 / std::sin(angle));
  } else {
    result = lerp(start, q2, t);
  }
  result.normalize();
  return result;
}

Quaternion Quaternion::slerpByAngle(const Quaternion& q1, const Quaternion& q2, double maxAngle,
                                    double epsilon) {
  if (maxAngle <= 0) return q1;
  const double angle = q1.angleWith(q2);
  // With 90 degrees between them and a maxAngle of 30 degrees, t is 1/3. Equal rotations have the
  // angle 0 and return q2 here, so there is no division by 0. Repeated calls end exactly at q2.
  return maxAngle >= angle ? q2 : slerp(q1, q2, maxAngle / angle, epsilon);
}

Quaternion Quaternion::subtractRotationAround(double axisX, double axisY, double axisZ) const {
  Quaternion whole = *this;
  whole.normalize();
  Matrix3x3::Vector turn;
  double angle;
  whole.toAngleAxis(turn.X, turn.Y, turn.Z, angle);
  // Axis times angle makes one vector, from which a part along another axis can be subtracted.
  turn *= angle;

  const Matrix3x3::Vector axis(axisX, axisY, axisZ);
  // With the turn (0.3, 0.4, 0) and the axis y, 0.4 is taken away and 0.3 radians around x remain.
  // An axis not of length 1 would take away a wrong share.
  const Matrix3x3::Vector rest = turn - axis * turn.dotProduct(axis);
  const double restAngle = rest.getLength();
  // Stays without rotation if the whole turn was around the axis, since the rest then has no
  // usable direction.
  Quaternion result;
  if (restAngle >= shortestAxis)
    result.fromAngleAxis(rest.X / restAngle, rest.Y / restAngle, rest.Z / restAngle, restAngle);
  return result;
}
