/*
 * Builds 3x3 matrices from axes, quaternions or angles, multiplies them and converts them to and
 * from the engine's matrices. Products are put together from rows and columns through the getters
 * and setters. The calculations are in double; floats appear only at the engine's side.
 */
#include "core/math/Matrix3x3.h"

#include <cmath>
#include <iostream>
#include <sstream>

using Vector = Matrix3x3::Vector;

Matrix3x3::Matrix3x3(double m00, double m01, double m02, double m10, double m11, double m12, double m20,
                     double m21, double m22)
    : rows{{{m00, m01, m02}, {m10, m11, m12}, {m20, m21, m22}}} {}

Matrix3x3::Matrix3x3(const Vector& up, const Vector& forward) {
  // The order matters: y cross z is x, while the reverse would point left and give a mirror image
  // instead of a rotation.
  setColumn(0, up.crossProduct(forward));
  setColumn(1, up);
  setColumn(2, forward);
}

// The squares on the diagonal rely on a quaternion of length 1; with length 2 the whole matrix
// would be scaled by 4.
Matrix3x3::Matrix3x3(double x, double y, double z, double w)
    : Matrix3x3(w * w + x * x - y * y - z * z, 2 * (x * y - w * z), 2 * (x * z + w * y),  //
                2 * (x * y + w * z), w * w - x * x + y * y - z * z, 2 * (y * z - w * x),  //
                2 * (x * z - w * y), 2 * (y * z + w * x), w * w - x * x - y * y + z * z) {}

// Maps every number to 0, 1 or 2, so the row and column functions can't reach outside the array.
// The call operator doesn't go through here and needs valid indices.
static int rowOrColumn(int index) { return index == 0 || index == 1 ? index : 2; }

void Matrix3x3::setColumn(int index, const Vector& column) {
  const int i = rowOrColumn(index);
  rows[0][i] = column.X;
  rows[1][i] = column.Y;
  rows[2][i] = column.Z;
}

void Matrix3x3::setRow(int index, const Vector& row) { rows[rowOrColumn(index)] = {row.X, row.Y, row.Z}; }

Vector Matrix3x3::getColumn(int index) const {
  const int i = rowOrColumn(index);
  return {rows[0][i], rows[1][i], rows[2][i]};
}

Vector Matrix3x3::getRow(int index) const {
  const auto& row = rows[rowOrColumn(index)];
  return {row[0], row[1], row[2]};
}

Matrix3x3 Matrix3x3::getTranspose() const {
  Matrix3x3 transpose;
  for (int i = 0; i < 3; ++i) transpose.setRow(i, getColumn(i));
  return transpose;
}

Vector Matrix3x3::operator*(const Vector& vector) const {
  return {getRow(0).dotProduct(vector), getRow(1).dotProduct(vector), getRow(2).dotProduct(vector)};
}

irr::core::vector3df Matrix3x3::operator*(const irr::core::vector3df& vector) const {
  // Rounding to float happens once, after the sums.
  const Vector product = *this * Vector(vector.X, vector.Y, vector.Z);
  return irr::core::vector3df(product.X, product.Y, product.Z);
}

Matrix3x3 Matrix3x3::operator*(const Matrix3x3& right) const {
  Matrix3x3 product;
  // Each column of the right matrix is sent through this one, so the product applies `right` first
  // and this matrix second.
  for (int i = 0; i < 3; ++i) product.setColumn(i, *this * right.getColumn(i));
  return product;
}

std::string Matrix3x3::toString() const {
  const char* const left = "/|\\";
  const char* const right = "\\|/";
  std::ostringstream text;
  for (int i = 0; i < 3; ++i)
    text << left[i] << rows[i][0] << ", " << rows[i][1] << ", " << rows[i][2] << right[i] << '\n';
  return text.str();
}

void Matrix3x3::print() const { std::cout << toString() << '\n'; }

Matrix3x3 createYawMatrix(double angle) {
  const double c = std::cos(angle), s = std::sin(angle);
  // Forward (0, 0, 1) becomes (s, 0, c), so a quarter turn leads from north to east.
  return {c, 0, s, 0, 1, 0, -s, 0, c};
}

Matrix3x3 createPitchMatrix(double angle) {
  const double c = std::cos(angle), s = std::sin(angle);
  // Forward becomes (0, -s, c): a positive angle lowers the nose.
  return {1, 0, 0, 0, c, -s, 0, s, c};
}

Matrix3x3 createRollMatrix(double angle) {
  const double c = std::cos(angle), s = std::sin(angle);
  // The right axis becomes (c, s, 0): the right wing rises.
  return {c, -s, 0, s, c, 0, 0, 0, 1};
}

Matrix3x3 removeHeadingFromMatrix(const Matrix3x3& attitude) {
  const Vector forward = attitude.getForwardVector();
  // The turn back stands on the left so that it goes around the world's vertical axis; on the
  // right it would go around the aircraft's own up axis and change pitch and roll. With forward
  // (1, 0, 0) the heading is 90 degrees, and turning by -90 gives (0, 0, 1). A nose pointing
  // straight up has X and Z 0, so nothing is turned.
  return createYawMatrix(-std::atan2(forward.X, forward.Z)) * attitude;
}

Matrix3x3 toMatrix3x3(const irr::core::matrix4& matrix) {
  Matrix3x3 result;
  // Row and column change places because the engine multiplies row vectors from the left. The
  // translation is left behind.
  for (int row = 0; row < 3; ++row)
    for (int column = 0; column < 3; ++column) result(row, column) = matrix(column, row);
  return result;
}

irr::core::matrix4 toEngineMatrix(const Matrix3x3& matrix) {
  // Starts as the identity, so the translation stays 0 and the last diagonal element 1.
  irr::core::matrix4 result;
  for (int row = 0; row < 3; ++row)
    for (int column = 0; column < 3; ++column) result(column, row) = static_cast<float>(matrix(row, column));
  return result;
}
