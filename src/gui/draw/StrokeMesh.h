#pragma once

#include "gui/draw/MeshBuffer2D.h"

struct Stroke {
  irr::video::SColor colour;
  irr::f32 width;
  irr::f32 textureScale;  // texture repeats per pixel of length
  bool closed;
  irr::f32 alignment;  // the share of the width on the left of the direction of travel
  bool continuous;     // the texture is bent round the corners; otherwise it is straight in each segment
};

// Makes triangles of a stroke along the outline, with mitred corners. The texture's x runs along the stroke,
// its y from 0 at the left edge to 1 at the right one. The mesh is left empty when there is nothing to draw,
// or more than it can hold.
void fillStrokeMesh(MeshBuffer2D& mesh, const irr::core::array<irr::core::vector2df>& outline,
                    const Stroke& stroke);
