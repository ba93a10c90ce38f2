/*
 * Sets the driver's transforms so that flat vertices with z = 1 pass through a perspective
 * projection and still land on viewport pixels. The far plane, scaled down to the content
 * distance, yields the world matrix that turns pixels into view space. What the driver holds is
 * remembered in placedPixels, so that repeated plain drawing can skip the loading. Whoever gives
 * the driver other transforms must clear that memory, as reset2DTransforms does.
 */
#include "gui/draw/Camera2D.h"

#include <cmath>
#include <numbers>
#include <optional>

using irr::f32;
using irr::core::dimension2du;
using irr::core::matrix4;
using irr::core::vector2df;
using irr::core::vector3df;

namespace {

// The content always fills the view exactly, whatever this angle is. It only changes the depth that shaders
// see.
constexpr f32 verticalFieldOfView = 72 * std::numbers::pi_v<f32> / 180;

// The viewport size for which the driver now places plain pixel coordinates; none while it holds anything
// else. All cameras share it, because they share the driver.
std::optional<dimension2du> placedPixels;

dimension2du viewportSize(const irr::video::IVideoDriver* driver) {
  const irr::core::recti& viewport = driver->getViewPort();
  return dimension2du(viewport.getWidth(), viewport.getHeight());
}

// A matrix for vertices with z = 1, which carry their translation and depth in the third column of factors.
matrix4 flatMatrix(f32 xToX, f32 xToY, f32 yToX, f32 yToY, const vector3df& translation) {
  matrix4 result;
  result[0] = xToX;
  result[1] = xToY;
  result[4] = yToX;
  result[5] = yToY;
  // With z = 1 these three are added once to the result, as a translation in elements 12 to 14
  // would be.
  result[8] = translation.X;
  result[9] = translation.Y;
  result[10] = translation.Z;
  return result;
}

}  // namespace

Camera2D::Camera2D(f32 aspectRatio, f32 nearPlane, f32 farPlane, f32 aspectRatioTolerance)
    : aspectRatio(aspectRatio),
      nearPlane(nearPlane),
      farPlane(farPlane),
      aspectRatioTolerance(aspectRatioTolerance) {
  recalculate();
}

void Camera2D::recalculate() {
  projection.buildProjectionMatrixPerspectiveFovLH(verticalFieldOfView, aspectRatio, nearPlane, farPlane);
  // With the far plane at 1000 and a ratio of 16:9, the half height is about 726.5 and the half
  // width about 1291.6.
  const f32 halfHeight = farPlane * std::tan(verticalFieldOfView / 2);
  const f32 halfWidth = halfHeight * aspectRatio;
  screen.upperLeft = vector3df(-halfWidth, halfHeight, farPlane);
  screen.rightSpan = vector3df(2 * halfWidth, 0, 0);
  screen.downSpan = vector3df(0, -2 * halfHeight, 0);
}

bool Camera2D::setAspectRatio(f32 ratio) {
  const bool isPositive = ratio > 0;  // also false for "not a number"
  if (!isPositive) return false;
  const bool changed = std::abs(ratio - aspectRatio) > aspectRatioTolerance;
  aspectRatio = ratio;
  if (changed) recalculate();
  return changed;
}

void Camera2D::set2DTransforms(irr::IrrlichtDevice* device, const matrix4* world, bool force) {
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  const dimension2du size = viewportSize(driver);
  setAspectRatio(f32(size.Width) / f32(size.Height));
  // Only the viewport's size counts, not its place, because pixels are counted from its corner. An
  // empty placedPixels equals no size, so the matrices are loaded after a reset.
  const bool isLoaded = !world && placedPixels == size;
  if (isLoaded && !force) return;

  driver->setTransform(irr::video::ETS_VIEW, view);
  driver->setTransform(irr::video::ETS_PROJECTION, projection);
  if (world) {
    driver->setTransform(irr::video::ETS_WORLD, *world);
    // The driver now holds the caller's matrix, so the next plain drawing must load its own.
    placedPixels.reset();
  } else {
    driver->setTransform(irr::video::ETS_WORLD,
                         create2DInverseProjection(screen, size, getContentDistance()));
    placedPixels = size;
  }
}

void Camera2D::reset2DTransforms(irr::IrrlichtDevice* device) {
  placedPixels.reset();
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  if (const irr::scene::ICameraSceneNode* camera = device->getSceneManager()->getActiveCamera()) {
    driver->setTransform(irr::video::ETS_VIEW, camera->getViewMatrix());
    driver->setTransform(irr::video::ETS_PROJECTION, camera->getProjectionMatrix());
  }
  driver->setTransform(irr::video::ETS_WORLD, irr::core::IdentityMatrix);
}

void Camera2D::initStaticVars() { placedPixels.reset(); }

matrix4 create2DWorldTransformation(const vector2df& position, const vector2df& scale, f32 angle,
                                    const vector2df& pivot) {
  const f32 c = std::cos(angle), s = std::sin(angle);
  const vector2df fromPivot = scale * pivot;
  // The turned and scaled pivot is subtracted, so that the pivot itself lands on the position. As
  // y runs downward, a quarter turn takes a point 10 to the right of the pivot to 10 above it.
  return flatMatrix(scale.X * c, -scale.X * s, scale.Y * s, scale.Y * c,
                    vector3df(position.X - fromPivot.X * c - fromPivot.Y * s,
                              position.Y + fromPivot.X * s - fromPivot.Y * c, 1));
}

matrix4 create2DInverseProjection(const FarPlane& camera, const dimension2du& size, f32 distance) {
  // The visible area grows in proportion to the distance. At distance 2 with the far plane at
  // 1000, k is 0.002, and a far plane 2583 wide shrinks to about 5.17 units for the viewport's
  // whole width.
  const f32 k = distance / camera.upperLeft.Z;
  return flatMatrix(k * camera.rightSpan.X / f32(size.Width), 0, 0, k * camera.downSpan.Y / f32(size.Height),
                    camera.upperLeft * k);
}

matrix4 createOptimized2DTransform(const vector2df& position, const vector2df& scale, f32 angle,
                                   const vector2df& pivot, const FarPlane& camera, const dimension2du& size,
                                   f32 distance) {
  // A full matrix product would spend most of its 64 multiplications on zeros.
  const matrix4 pixels = create2DWorldTransformation(position, scale, angle, pivot);
  const matrix4 place = create2DInverseProjection(camera, size, distance);
  // Relies on the zeros of both factors: place only scales and shifts. If either function fills
  // another element, this product must take it in.
  return flatMatrix(place[0] * pixels[0], place[5] * pixels[1], place[0] * pixels[4], place[5] * pixels[5],
                    vector3df(place[8] + place[0] * pixels[8], place[9] + place[5] * pixels[9], distance));
}
