#pragma once

#include "engine/Engine.h"

class Camera;
class ICommonAppContext;

// The background: sky above the horizon, earth below. It is a cylinder, since the corners of a box would be
// visible in the haze.
class Sky {
 public:
  explicit Sky(ICommonAppContext& context);
  // Fills all pixels on which nothing has been drawn yet. Afterwards the driver draws into the layer of the
  // sky.
  void render(irr::video::IVideoDriver& driver, const Camera& camera) const;

 private:
  irr::scene::SMeshBuffer top, wall, bottom;
};
