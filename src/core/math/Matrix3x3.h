#pragma once

#include <array>
#include <string>

#include "engine/Engine.h"

// A rotation, or any linear map, of column vectors. x is east, y up, z north; an attitude's columns are the
// right, up and forward axes of the aircraft.
class Matrix3x3 {
 public:
  using Vector = irr::core::vector3d<double>;

  Matrix3x3() = default;  // the identity
  // Row by row.
  Matrix3x3(double m00, double m01, double m02, double m10, double m11, double m12, double m20, double m21,
            double m22);
  // The attitude with these two axes. They must have length 1 and a right angle between them.
  Matrix3x3(const Vector& up, const Vector& forward);
  // The rotation of a quaternion of length 1.
  Matrix3x3(double x, double y, double z, double w);

  double& operator()(int row, int column) { return rows[row][column]; }
  double operator()(int row, int column) const { return rows[row][column]; }

  // Index 0 is the first column or row, 1 the second, and every other number the third.
  void setColumn(int index, const Vector& column);
  void setRow(int index, const Vector& row);
  Vector getColumn(int index) const;
  Vector getRow(int index) const;

  Vector getUpVector() const { return getColumn(1); }
  Vector getForwardVector() const { return getColumn(2); }
  Matrix3x3 getTranspose() const;  // of a rotation, this is the inverse

  Vector operator*(const Vector& vector) const;
  irr::core::vector3df operator*(const irr::core::vector3df& vector) const;
  Matrix3x3 operator*(const Matrix3x3& right) const;

  // Three lines of text, one for each row, with a large bracket around them.
  std::string toString() const;
  void print() const;

 private:
  std::array<std::array<double, 3>, 3> rows = {{{1, 0, 0}, {0, 1, 0}, {0, 0, 1}}};
};

// Rotations by an angle in radians. Positive angles turn clockwise seen from above, the nose down, and the
// left wing down.
Matrix3x3 createYawMatrix(double angle);
Matrix3x3 createPitchMatrix(double angle);
Matrix3x3 createRollMatrix(double angle);

// The attitude with the same pitch and roll, but heading north.
Matrix3x3 removeHeadingFromMatrix(const Matrix3x3& attitude);

// Convert from and to the rotation part of the engine's matrices, which act on row vectors.
Matrix3x3 toMatrix3x3(const irr::core::matrix4& matrix);
irr::core::matrix4 toEngineMatrix(const Matrix3x3& matrix);
