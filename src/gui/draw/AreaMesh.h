#pragma once

#include "gui/draw/MeshBuffer2D.h"

// Fills a simple polygon with triangles. Of the texture, `textureOrigin` shows the upper left corner and
// `textureEnd` the lower right one of `textureRepeat` repetitions. The mesh is left empty when the polygon
// can't be filled, or needs more than it can hold.
void fillAreaMesh(MeshBuffer2D& mesh, const irr::core::array<irr::core::vector2df>& outline,
                  irr::video::SColor colour, const irr::core::vector2df& textureOrigin,
                  const irr::core::vector2df& textureEnd, irr::f32 textureRepeat);
