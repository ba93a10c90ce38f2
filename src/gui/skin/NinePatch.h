#pragma once

#include <string>

#include "engine/Engine.h"

class Drawer2D;

// A picture that frames rectangles of any size: its corners keep their shape, its edges and centre stretch.
class NinePatch {
 public:
  // `cornerShare` is the corner's share of the picture, and also the largest share that a corner takes of the
  // drawn rectangle's shorter side. `screenShare` is the corner's size as a share of the screen's shorter
  // side.
  NinePatch(Drawer2D* drawer, const std::string& path, irr::f32 cornerShare, irr::f32 screenShare);

  // Fills the rectangle, or with `noInset` reaches beyond it by the corners' size on each side. The picture's
  // colours are multiplied by the tint. Nothing is drawn when the picture is missing.
  void drawButton(const irr::core::recti& rect, const irr::core::recti* clip = nullptr,
                  irr::video::SColor tint = irr::video::SColor(0xFFFFFFFF), bool noInset = false) const;
  // The size of a corner, in pixels, on a rectangle of this size.
  irr::s32 getCorner(const irr::core::dimension2di& size) const;

 private:
  Drawer2D* drawer;
  irr::video::IVideoDriver* driver;
  irr::video::ITexture* texture;  // owned by the driver
  irr::f32 cornerShare, screenShare;
};
