#pragma once

#include <string>

#include "engine/Engine.h"

class Drawer2D;
class ICommonAppContext;

struct SymbolPose {
  irr::video::SColor tint{0xFFFFFFFF};
  float direction = 0;                     // of its top, degrees clockwise
  irr::core::vector2df pivot{0.5f, 0.5f};  // its point that lands on the place, in shares of its size
  bool mirrored = false;
};

// A picture of the chart's symbols. One that is missing draws nothing, and is named once in the log.
class SymbolPicture {
 public:
  // "vor" stands for media/vor.png.
  SymbolPicture(ICommonAppContext& app, const std::string& name);

  // Null when it is missing.
  irr::video::ITexture* get() const { return texture; }
  // In its own proportions.
  irr::core::dimension2di fitIntoSquare(int side) const;

  // In pixels of the viewport. The drawer is left as it was.
  void draw(const irr::core::vector2di& place, const irr::core::dimension2di& size,
            const SymbolPose& = {}) const;
  void draw(const irr::core::vector2di& place, int side, const SymbolPose& pose = {}) const {
    draw(place, fitIntoSquare(side), pose);
  }
  // As a strip, centred on the line.
  void drawLine(const irr::core::vector2di& from, const irr::core::vector2di& to, int width,
                irr::video::SColor tint) const;

 private:
  Drawer2D& drawer;
  irr::video::ITexture* texture;
};
