#pragma once

#include "gui/draw/MeshBuffer2D.h"

struct Stroke {
  irr::video::SColor colour;
  irr::f32 width;
  irr::f32 textureScale;  // texture repeats per pixel of length
  bool closed;
  irr::f32 alignment;  // the share of the width on the left of the direction of travel
  bool continuous;     // the texture runs on round the corners, bent; else each segment has it straight
};

// Widens an outline to triangles, with mitred corners. The texture runs along the stroke, and from 0 on its
// left to 1 on its right. The mesh is left empty when there is nothing to draw, or more than it can hold.
void fillStrokeMesh(MeshBuffer2D& mesh, const irr::core::array<irr::core::vector2df>& outline,
                    const Stroke& stroke);
