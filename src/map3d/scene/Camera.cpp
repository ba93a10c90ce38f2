/*
 * Converts directions in the world into pixels, and gives the driver the matching projection and
 * view. Both ways start from the transposed attitude, which, as the inverse of a rotation, turns
 * world axes into the camera's: x to the right, y up, z ahead. So what is drawn in 2D at a
 * projected pixel lies on what the driver draws there in 3D.
 */
#include "map3d/scene/Camera.h"

#include <cmath>

#include "core/math/Angles.h"

using irr::core::vector2df;
using irr::core::vector3df;

Camera::Camera(const vector3df& position, const Matrix3x3& attitude, double fieldOfViewDegrees,
               const irr::core::dimension2di& size)
    : position(position),
      attitude(attitude),
      fieldOfView(fieldOfViewDegrees / degreesPerRadian),
      size(size) {}

// The size is kept as floats, so the halves aren't rounded. A height of 600 and a field of view of
// 90 degrees give 300 / tan(45°) = 300 pixels.
float Camera::getFocalLength() const { return size.Height / 2 / float(std::tan(fieldOfView / 2)); }

std::optional<vector2df> Camera::projectDirection(const vector3df& direction) const {
  constexpr float leastAhead = 0.001f;  // farther aside, the pixel wouldn't fit into an integer
  const vector3df seen = attitude.getTranspose() * direction;
  // A zero direction fails too, since 0 > 0 is false, so the division below has a positive
  // divisor.
  if (!(seen.Z > leastAhead * seen.getLength())) return std::nullopt;
  const float pixelsPerUnit = getFocalLength() / seen.Z;
  return vector2df(size.Width / 2 + seen.X * pixelsPerUnit, size.Height / 2 - seen.Y * pixelsPerUnit);
}

bool Camera::shows(const vector2df& pixel) const {
  return pixel.X >= 0 && pixel.X < size.Width && pixel.Y >= 0 && pixel.Y < size.Height;
}

void Camera::apply(irr::video::IVideoDriver& driver, Layer layer) const {
  // Each layer gets its own part of the driver's depths, which reach from -1 to 1.
  struct Limits {
    float nearestMetres, farthestMetres, firstDepth, lastDepth;
  };
  static constexpr Limits limitsOfLayer[] = {
      {1, 50e3, -1, 0}, {100, 500e3, 0.1f, 0.9f}, {1, 50e3, 0.95f, 0.95f}};
  const Limits& limits = limitsOfLayer[layer];
  irr::core::matrix4 projection;  // gives depths from 0 to 1
  projection.buildProjectionMatrixPerspectiveFovLH(float(fieldOfView), size.Width / size.Height,
                                                   limits.nearestMetres, limits.farthestMetres);
  // Applied after the projection, this turns a depth d into firstDepth + d * (lastDepth -
  // firstDepth): in FAR_LAND 0.25 becomes 0.3. SKY has a span of 0, which puts all of it at 0.95.
  projection = irr::core::matrix4()
                   .setScale({1, 1, limits.lastDepth - limits.firstDepth})
                   .setTranslation({0, 0, limits.firstDepth}) *
               projection;
  driver.setTransform(irr::video::ETS_PROJECTION, projection);
  driver.setTransform(irr::video::ETS_VIEW, toEngineMatrix(attitude.getTranspose()) *
                                                irr::core::matrix4().setTranslation(-position));
}
