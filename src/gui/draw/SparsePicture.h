#pragma once

#include "gui/draw/MeshBuffer2D.h"

class Drawer2D;

// A picture that is drawn without its empty parts, so that a needle or a ring doesn't cost its whole square.
class SparsePicture {
 public:
  // Looks for the empty parts, only here. The texture must outlive this object; when it is null, nothing is
  // drawn.
  SparsePicture(Drawer2D& drawer, irr::video::ITexture* texture);
  SparsePicture(const SparsePicture&) = delete;
  SparsePicture& operator=(const SparsePicture&) = delete;

  // The picture's centre lies at `centre`. The angle is in degrees, counter-clockwise on the screen.
  void draw(const irr::core::vector2df& centre, const irr::core::vector2df& size, irr::f32 angle = 0,
            irr::video::SColor tint = 0xFFFFFFFF, const irr::core::recti* clip = nullptr);

 private:
  void setTint(irr::video::SColor tint);

  Drawer2D& drawer;
  MeshBuffer2D mesh;  // a grid over the picture, which is 1 wide and 1 high
};
