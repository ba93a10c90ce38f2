#pragma once

#include <string>

#include "materials/GroundCallback.h"

// Feeds the shaders that turn a terrain image into shaded ground on the map. The image is the material's
// first texture, and must not be filtered. The second has the colours from the lowest to the highest ground.
class Terrain2DCallback : public GroundCallback {
 public:
  // The fragment programs: one draws the ground itself, the other only hill shading, to lie over a raster
  // chart.
  static std::string getGroundProgram();
  static std::string getOverRasterProgram();

  // `normal` is for ground without a warning, `warning` for ground in the warning colours.
  void setAlpha(float normal, float warning) { alpha = {normal, warning}; }
  void setAmbientLight(float normal, float warning) { ambient = {normal, warning}; }
  void setWaterColor(irr::video::SColor colour) { water = colour; }
  // The colour of ground that gets no light.
  void setMinColor(irr::video::SColor colour) { darkest = colour; }

  void OnSetMaterial(const irr::video::SMaterial& material) override;
  void OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32 userData) override;

 private:
  struct Pair {
    float normal, warning;
  };

  Pair alpha{1, 1}, ambient{0.5f, 0.5f};
  irr::video::SColorf water{irr::video::SColor(0xFF00326C)}, darkest{irr::video::SColor(0xFF000000)};
  irr::core::vector2df imageSize{1, 1};
};
