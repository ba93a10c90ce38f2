/*
 * Checks rotation matrices for an aircraft's attitude, with X to the right or east, Y up and Z
 * forward or north. Angles are in radians, and a product applies its right factor first, so yaw *
 * pitch * roll starts with the roll.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "core/math/Matrix3x3.h"

namespace {

using Vector = Matrix3x3::Vector;

void expectNear(const Vector& a, const Vector& b) {
  EXPECT_LT(a.getDistanceFrom(b), 1e-12) << a.X << ' ' << a.Y << ' ' << a.Z;
}

void expectNear(const Matrix3x3& a, const Matrix3x3& b) {
  for (int i = 0; i < 3; ++i) expectNear(a.getColumn(i), b.getColumn(i));
}

TEST(Matrix3x3, TurnsTheAircraft) {
  const Vector right(1, 0, 0), up(0, 1, 0), north(0, 0, 1);
  expectNear(createYawMatrix(M_PI / 2) * north, {1, 0, 0});                     // to the east
  expectNear(createPitchMatrix(M_PI / 6) * north, {0, -0.5, std::sqrt(0.75)});  // nose down
  expectNear(createRollMatrix(M_PI / 6) * up, {-0.5, std::sqrt(0.75), 0});      // to the left
  expectNear(createYawMatrix(M_PI / 2) * createPitchMatrix(M_PI / 2) * north,
             -up);  // the right one acts first
  expectNear(Matrix3x3(up, right), createYawMatrix(M_PI / 2));
  const Matrix3x3 attitude = createYawMatrix(1) * createPitchMatrix(2) * createRollMatrix(3);
  // The transpose of a rotation is its inverse, so the product has to be the identity.
  expectNear(attitude * attitude.getTranspose(), Matrix3x3());
  expectNear(Matrix3x3(attitude.getUpVector(), attitude.getForwardVector()), attitude);
}

TEST(Matrix3x3, RemovesTheHeadingOnly) {
  // The roll turns around the nose and the pitch moves it up or down, so this attitude has no
  // heading of its own to lose.
  const Matrix3x3 attitude = createPitchMatrix(0.2) * createRollMatrix(-0.7);
  for (const double heading : {-3., -1., 0., 1., 3.})
    expectNear(removeHeadingFromMatrix(createYawMatrix(heading) * attitude), attitude);
  // With the nose straight down, the forward vector has no horizontal part and there is no heading
  // to take away.
  expectNear(removeHeadingFromMatrix(createPitchMatrix(M_PI / 2)), createPitchMatrix(M_PI / 2));
}

TEST(Matrix3x3, TurnsTheSameWayInTheEngine) {
  const Matrix3x3 attitude = createYawMatrix(1) * createPitchMatrix(0.2);
  const irr::core::matrix4 engineMatrix = toEngineMatrix(attitude);
  // Three different components reveal swapped axes or a transposed matrix.
  irr::core::vector3df turned(1, 2, 3);
  engineMatrix.transformVect(turned);
  EXPECT_LT(turned.getDistanceFrom(attitude * irr::core::vector3df(1, 2, 3)), 1e-5f);
  const Matrix3x3 back = toMatrix3x3(engineMatrix);
  EXPECT_LT(back.getUpVector().getDistanceFrom(attitude.getUpVector()), 1e-6);
}

TEST(Matrix3x3, DrawsItsNumbersInABracket) {
  EXPECT_EQ(Matrix3x3(1, 0, 0, 0, 0.5, 0, 0, 0, 1e-9).toString(),
            "/1, 0, 0\\\n|0, 0.5, 0|\n\\0, 0, 1e-09/\n");
}

}  // namespace
