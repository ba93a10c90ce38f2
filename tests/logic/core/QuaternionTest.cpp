/*
 * Checks that quaternions agree with rotation matrices, blend along the shorter way and can give
 * up their turn around one axis. The tests build rotations with around(), from an axis and
 * degrees, and compare them with expectSameRotation(). Many cases sit near a half turn, where w is
 * close to 0 and a conversion that divides by it would lose its accuracy.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "core/math/Matrix3x3.h"
#include "core/math/Quaternion.h"

namespace {

// The axis may have any length but zero, as it is divided by its length.
Quaternion around(double x, double y, double z, double degrees) {
  const double length = std::hypot(x, y, z);
  Quaternion rotation;
  rotation.fromAngleAxis(x / length, y / length, z / length, degrees * M_PI / 180);
  return rotation;
}

// Ignores the sign, since a quaternion and its negative are the same rotation.
void expectSameRotation(const Quaternion& a, const Quaternion& b) {
  const double sign = a.dotProduct(b) < 0 ? -1 : 1;
  const Quaternion difference = a + b * -sign;
  EXPECT_LT(std::sqrt(difference.dotProduct(difference)), 1e-9)
      << a.x << ' ' << a.y << ' ' << a.z << ' ' << a.w << " and " << b.x << ' ' << b.y << ' ' << b.z << ' '
      << b.w;
}

TEST(Quaternion, ComesBackFromItsMatrix) {
  const double axes[][3] = {{1, 0, 0},    {0, 1, 0},   {0, 0, 1},     {1, 1, 1},
                            {-1, 2, 0.1}, {3, -1, -2}, {0.1, 0.2, -3}};
  for (const auto& [x, y, z] : axes)
    for (const double angle :
         {0., 1e-5, 90., 120., 179., 179.9999, 179.9999999, 180., 180.0000001, 181., 300.}) {
      const Quaternion rotation = around(x, y, z, angle);
      expectSameRotation(Quaternion(rotation.toMatrix()), rotation);
      expectSameRotation(Quaternion(Matrix3x3(rotation.x, rotation.y, rotation.z, rotation.w)), rotation);
    }
  expectSameRotation(Quaternion(createYawMatrix(0.3)), around(0, 1, 0, 0.3 * 180 / M_PI));
}

// Attitude matrices are products of others: their rounding must not decide where the aircraft heads.
TEST(Quaternion, HeadsSouthAsItsMatrixDoes) {
  // The steps reach 1e-6 rad to both sides of south. At step 1 the sine is -1e-9, so the limit of
  // 1e-12 still catches a lost sign.
  for (int step = -1000; step <= 1000; ++step) {
    const double heading = M_PI + step * 1e-9;
    const Matrix3x3 half = createYawMatrix(heading / 2);
    const Matrix3x3 back = Quaternion(half * half).toMatrix();
    ASSERT_NEAR(back.getForwardVector().X, std::sin(heading), 1e-12) << step;
  }
}

TEST(Quaternion, BlendsTheShorterWay) {
  const Quaternion from = around(0, 1, 0, 10), to = around(0, 1, 0, 50);
  for (const double sign : {1., -1.}) {
    // A quarter of the way from 10 to 50 degrees is 20, also with the target negated, which
    // without care would lead the long way round.
    expectSameRotation(Quaternion::slerp(from, to * sign, 0.25, 0.001), around(0, 1, 0, 20));
    expectSameRotation(Quaternion::slerp(from, from * sign, 0.5, 0.001), from);
    EXPECT_NEAR(from.angleWith(to * sign), 40 * M_PI / 180, 1e-12);
  }
  expectSameRotation(Quaternion::slerpByAngle(from, to, 10 * M_PI / 180, 0.001), around(0, 1, 0, 20));
  // One radian is more than the 40 degrees between the two, so the turn stops at the target.
  expectSameRotation(Quaternion::slerpByAngle(from, to, 1, 0.001), to);
  expectSameRotation(Quaternion::slerpByAngle(from, to, 0, 0.001), from);
  expectSameRotation(Quaternion::slerpByAngle(from, from, 1, 0.001), from);
}

TEST(Quaternion, GivesItsAxisAndLosesOneTurn) {
  double x, y, z, angle;
  around(1, 0, 0, 70).toAngleAxis(x, y, z, angle);
  EXPECT_NEAR(x, 1, 1e-12);
  EXPECT_NEAR(angle, 70 * M_PI / 180, 1e-12);
  // The identity has no axis of its own; it gives Y with an angle of 0.
  Quaternion().toAngleAxis(x, y, z, angle);
  EXPECT_EQ(y, 1);
  EXPECT_EQ(angle, 0);

  expectSameRotation(around(0, 1, 0, 70).subtractRotationAround(0, 1, 0), Quaternion());
  expectSameRotation(around(1, 0, 0, 70).subtractRotationAround(0, 1, 0), around(1, 0, 0, 70));
  // A turn of 90 degrees around (1, 1, 0) has parts of 63.64 degrees along X and along Y. The Y
  // part goes and the X part stays.
  expectSameRotation(around(1, 1, 0, 90).subtractRotationAround(0, 1, 0), around(1, 0, 0, 90 * M_SQRT1_2));
}

}  // namespace
