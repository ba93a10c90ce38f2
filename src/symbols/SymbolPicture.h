#pragma once

#include <string>

#include "engine/Engine.h"

class Drawer2D;
class ICommonAppContext;

struct SymbolPose {
  irr::video::SColor tint{0xFFFFFFFF};
  float direction = 0;                     // where the picture's top points, degrees clockwise
  irr::core::vector2df pivot{0.5f, 0.5f};  // its point that lands on the place, in shares of its size
  bool mirrored = false;
};

// A picture of the chart's symbols. A missing picture draws nothing, and is named once in the log.
class SymbolPicture {
 public:
  // "vor" stands for media/vor.png.
  SymbolPicture(ICommonAppContext& app, const std::string& name);

  // Null when the picture is missing.
  irr::video::ITexture* get() const { return texture; }
  // The largest size that fits into the square and keeps the picture's proportions.
  irr::core::dimension2di fitIntoSquare(int side) const;

  // Draws the picture; places are in pixels of the viewport. The drawer is left as it was.
  void draw(const irr::core::vector2di& place, const irr::core::dimension2di& size,
            const SymbolPose& = {}) const;
  void draw(const irr::core::vector2di& place, int side, const SymbolPose& pose = {}) const {
    draw(place, fitIntoSquare(side), pose);
  }
  // Draws the picture as a strip along the line, with the line in its middle.
  void drawLine(const irr::core::vector2di& from, const irr::core::vector2di& to, int width,
                irr::video::SColor tint) const;

 private:
  Drawer2D& drawer;
  irr::video::ITexture* texture;
};
