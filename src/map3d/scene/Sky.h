#pragma once

#include "engine/Engine.h"

class Camera;
class ICommonAppContext;

// What lies behind everything: sky above the horizon, earth below. A drum rather than a box, whose corners
// would show in the haze.
class Sky {
 public:
  explicit Sky(ICommonAppContext& context);
  // Where nothing is drawn yet. Leaves the driver in the layer of the sky.
  void render(irr::video::IVideoDriver& driver, const Camera& camera) const;

 private:
  irr::scene::SMeshBuffer top, wall, bottom;
};
