#pragma once

#include <optional>

#include "core/math/Matrix3x3.h"
#include "engine/Engine.h"

// The eye of one frame, in the local frame of the aircraft's position. Pixels count from the panel's corner.
class Camera {
 public:
  Camera(const irr::core::vector3df& position, const Matrix3x3& attitude, double fieldOfViewDegrees,
         const irr::core::dimension2di& size);

  const irr::core::vector3df& getPosition() const { return position; }
  const Matrix3x3& getAttitude() const { return attitude; }
  // What lies x aside and 1 ahead is seen x times so many pixels from the middle.
  float getFocalLength() const;

  // Nothing for what lies behind it; the pixel may lie outside the panel.
  std::optional<irr::core::vector2df> project(const irr::core::vector3df& point) const {
    return projectDirection(point - position);
  }
  std::optional<irr::core::vector2df> projectDirection(const irr::core::vector3df& direction) const;
  bool shows(const irr::core::vector2df& pixel) const;

  // What is drawn in one layer hides all of the later ones, however far it is. Drawn in this order, nothing
  // hidden is shaded: without a graphics card that counts.
  enum Layer { SURROUNDINGS, FAR_LAND, SKY };
  // The driver draws through it from now on.
  void apply(irr::video::IVideoDriver& driver, Layer layer) const;

 private:
  irr::core::vector3df position;
  Matrix3x3 attitude;
  double fieldOfView;  // radians, from top to bottom
  irr::core::dimension2df size;
};
