#pragma once

class Matrix3x3;

// A rotation that can be blended with others. Angles are radians; axes have length 1.
class Quaternion {
 public:
  double x = 0, y = 0, z = 0, w = 1;  // no rotation

  Quaternion() = default;
  Quaternion(double x, double y, double z, double w) : x(x), y(y), z(z), w(w) {}
  explicit Quaternion(const Matrix3x3& rotation);

  void fromAngleAxis(double axisX, double axisY, double axisZ, double angle);
  // When there is no rotation, the axis is y.
  void toAngleAxis(double& axisX, double& axisY, double& axisZ, double& angle) const;
  Matrix3x3 toMatrix() const;

  void normalize();
  double dotProduct(const Quaternion& other) const;
  Quaternion getInverse() const { return {-x, -y, -z, w}; }
  // The angle of the rotation that leads from this one to the other, 0 to pi.
  double angleWith(const Quaternion& other) const;

  Quaternion operator+(const Quaternion& other) const;
  Quaternion operator*(double factor) const;

  // A rotation between q1 (t = 0) and q2 (t = 1). `lerp` interpolates each component, so the result's length
  // isn't 1. `slerp` turns evenly, the shorter way; where the dot product of the two is closer to 1 than
  // epsilon, it does as `lerp`.
  static Quaternion lerp(const Quaternion& q1, const Quaternion& q2, double t);
  static Quaternion slerp(const Quaternion& q1, const Quaternion& q2, double t, double epsilon);
  // Turns q1 towards q2, by no more than maxAngle.
  static Quaternion slerpByAngle(const Quaternion& q1, const Quaternion& q2, double maxAngle, double epsilon);

  // This rotation without its part around the axis.
  Quaternion subtractRotationAround(double axisX, double axisY, double axisZ) const;
};
