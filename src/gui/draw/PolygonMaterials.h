#pragma once

#include "engine/Engine.h"

// The materials of strokes, with and without a texture. They fade towards both edges of the stroke, over the
// share of its width that the material's Shininess holds. Where the driver can't run them, edges are hard.
// The driver keeps them: only its first drawer makes them.
struct PolygonMaterials {
  explicit PolygonMaterials(irr::video::IVideoDriver* driver);

  irr::video::E_MATERIAL_TYPE polyMatType, polyMatNoTexType;
};
