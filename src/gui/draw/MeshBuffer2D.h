#pragma once

#include "engine/Engine.h"

using MeshBuffer2D = irr::scene::CMeshBuffer<irr::video::S3DVertex>;

// A vertex as the 2D camera needs it: with z = 1.
inline irr::video::S3DVertex flatVertex(irr::f32 x, irr::f32 y, irr::video::SColor colour,
                                        const irr::core::vector2df& textureCoordinates) {
  return irr::video::S3DVertex(x, y, 1, 0, 0, -1, colour, textureCoordinates.X, textureCoordinates.Y);
}
