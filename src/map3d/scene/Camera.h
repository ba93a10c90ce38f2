#pragma once

#include <optional>

#include "core/math/Matrix3x3.h"
#include "engine/Engine.h"

// The camera of one frame. Positions are in metres from the point at sea level below the aircraft. Pixels
// count from the panel's corner.
class Camera {
 public:
  Camera(const irr::core::vector3df& position, const Matrix3x3& attitude, double fieldOfViewDegrees,
         const irr::core::dimension2di& size);

  const irr::core::vector3df& getPosition() const { return position; }
  const Matrix3x3& getAttitude() const { return attitude; }
  // The focal length in pixels: a point 1 ahead and x aside appears x times as many pixels from the middle.
  float getFocalLength() const;

  // The pixel at which a point appears. It may lie outside the panel. None for a point behind the camera.
  std::optional<irr::core::vector2df> project(const irr::core::vector3df& point) const {
    return projectDirection(point - position);
  }
  std::optional<irr::core::vector2df> projectDirection(const irr::core::vector3df& direction) const;
  bool shows(const irr::core::vector2df& pixel) const;

  // Each layer hides all later ones, whatever the distances are. Drawing them in this order saves time
  // without a graphics card, since hidden pixels aren't shaded.
  enum Layer { SURROUNDINGS, FAR_LAND, SKY };
  // Makes the driver draw through this camera.
  void apply(irr::video::IVideoDriver& driver, Layer layer) const;

 private:
  irr::core::vector3df position;
  Matrix3x3 attitude;
  double fieldOfView;  // radians, from top to bottom
  irr::core::dimension2df size;
};
