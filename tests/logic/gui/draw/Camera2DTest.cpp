/*
 * Checks the matrices that let drawing in pixels pass through a perspective camera. One test
 * compares the corners of the view, one follows a point through the world matrix and the
 * projection back to its pixel, and one changes the aspect ratio. For the way back, transformed
 * applies a world matrix and seenAt does the camera's part.
 */
#include <limits>

#include "gui/draw/Camera2D.h"

using irr::core::dimension2du;
using irr::core::matrix4;
using irr::core::vector2df;
using irr::core::vector3df;

static void expectNear(const vector3df& actual, const vector3df& expected, float tolerance) {
  EXPECT_NEAR(actual.X, expected.X, tolerance);
  EXPECT_NEAR(actual.Y, expected.Y, tolerance);
  EXPECT_NEAR(actual.Z, expected.Z, tolerance);
}

static vector3df transformed(const matrix4& matrix, vector3df point) {
  matrix.transformVect(point);
  return point;
}

// The pixel of a viewport that a point in front of the camera is seen at.
static vector2df seenAt(const Camera2D& camera, const vector3df& point, const dimension2du& size) {
  irr::f32 clip[4] = {point.X, point.Y, point.Z, 1};
  camera.getProjectionMatrix().multiplyWith1x4Matrix(clip);
  // Dividing by the fourth component gives -1 to 1 across the view, so 0 lands in the middle. Y is
  // turned round because it points up there, but down in pixels.
  return vector2df((clip[0] / clip[3] + 1) / 2 * size.Width, (1 - clip[1] / clip[3]) / 2 * size.Height);
}

TEST(Camera2D, PlacesTheViewportsCornersAtTheViewsCorners) {
  const Camera2D camera;
  // 726.54 is 1000 * tan 36 degrees, half the height at a distance of 1000, and 1291.63 is 16 / 9
  // of it.
  expectNear(camera.getFarPlane().upperLeft, vector3df(-1291.63f, 726.54f, 1000), 0.01f);

  const dimension2du size(1280, 720);
  const matrix4 place = create2DInverseProjection(camera.getFarPlane(), size, camera.getContentDistance());
  // The corner is brought from a depth of 1000 to 2, so its sides shrink alike: 1291.63 * 2 / 1000
  // = 2.5833.
  expectNear(transformed(place, vector3df(0, 0, 1)), vector3df(-2.5833f, 1.4531f, 2), 0.0001f);
  expectNear(transformed(place, vector3df(1280, 720, 1)), vector3df(2.5833f, -1.4531f, 2), 0.0001f);
}

TEST(Camera2D, ShowsAMovedScaledAndTurnedPointWhereItBelongs) {
  Camera2D camera;
  const dimension2du size(800, 480);
  EXPECT_TRUE(camera.setAspectRatio(800.0f / 480));
  const vector2df position(300, 200), scale(2, 3), pivot(10, 20);
  const float quarterTurn = irr::core::PI / 2;
  // The point is 5 right of and 7 below the pivot: 10 and 21 when scaled. A quarter turn to the left makes
  // what was right up, and what was below right.
  const vector3df point(15, 27, 1);
  const vector2df expected(300 + 21, 200 - 10);

  const vector3df moved =
      transformed(create2DWorldTransformation(position, scale, quarterTurn, pivot), point);
  // The position is where the pivot ends up, so the point lands at (321, 190). Its depth stays 1.
  expectNear(moved, vector3df(expected.X, expected.Y, 1), 0.001f);

  // This matrix also places the result in front of the camera. The depth of 2 must not show: the
  // projection has to lead back to the same pixel.
  const matrix4 world =
      createOptimized2DTransform(position, scale, quarterTurn, pivot, camera.getFarPlane(), size, 2);
  const vector2df seen = seenAt(camera, transformed(world, point), size);
  EXPECT_NEAR(seen.X, expected.X, 0.001f);
  EXPECT_NEAR(seen.Y, expected.Y, 0.001f);
}

TEST(Camera2D, RecalculatesOnlyForARatioThatMakesADifference) {
  Camera2D camera(2, 1, 1000, 0.25f);
  const matrix4 before = camera.getProjectionMatrix();
  // 2.25 is just 0.25 away from the ratio of 2, which is still within the tolerance. The others
  // are no usable ratios, and NaN needs care because comparisons with it are false.
  for (const float ratio : {0.0f, -1.0f, std::numeric_limits<float>::quiet_NaN(), 2.25f}) {
    EXPECT_FALSE(camera.setAspectRatio(ratio)) << ratio;
    EXPECT_EQ(camera.getProjectionMatrix(), before) << ratio;
  }
  EXPECT_TRUE(camera.setAspectRatio(1));
  // With a ratio of 1, the horizontal scale equals the vertical one, 1 / tan 36 degrees.
  EXPECT_FLOAT_EQ(camera.getProjectionMatrix()[0], 1.3763819f);
}
