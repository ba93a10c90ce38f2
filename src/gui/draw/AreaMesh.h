#pragma once

#include "gui/draw/MeshBuffer2D.h"

// Fills a simple polygon with triangles. The texture is repeated `textureRepeat` times between the points
// `textureOrigin`, which has its upper left corner, and `textureEnd`, which has its lower right one. The mesh
// is left empty when the polygon can't be filled, or needs more than it can hold.
void fillAreaMesh(MeshBuffer2D& mesh, const irr::core::array<irr::core::vector2df>& outline,
                  irr::video::SColor colour, const irr::core::vector2df& textureOrigin,
                  const irr::core::vector2df& textureEnd, irr::f32 textureRepeat);
