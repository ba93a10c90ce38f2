#pragma once

#include "engine/Engine.h"

// The materials of strokes, with and without a texture. A stroke fades towards both edges, over the share of
// its width that the material's Shininess holds. Where the driver can't run the shaders, edges are hard. The
// driver keeps the materials, so they are made only once.
struct PolygonMaterials {
  explicit PolygonMaterials(irr::video::IVideoDriver* driver);

  irr::video::E_MATERIAL_TYPE texturedStroke, plainStroke;
};
