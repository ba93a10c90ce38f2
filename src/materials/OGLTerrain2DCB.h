#pragma once

#include <string>

#include "engine/Engine.h"

// Heights are in metres. Widens a range of less than 1000 m, so that a plain doesn't get the colours of
// mountains.
void correctHeightLimitsForTerrainGradient(float& lowest, float& average, float& highest);

// Feeds the shaders that turn a terrain image into shaded ground on the map. The image is the material's
// first texture, and must not be filtered. The second has the colours from the lowest to the highest ground.
// All maps share the values that are set here: set them before each draw.
class OGLTerrain2DCB : public irr::video::IShaderConstantSetCallBack {
 public:
  // The fragment programs: one draws the ground itself, the other only hill shading, to lie over a raster
  // chart.
  static std::string getGroundProgram();
  static std::string getOverRasterProgram();

  // Metres.
  void setHeightLimits(float lowest, float average, float highest, float aircraftAltitude);
  // Ground less than 183 m below the aircraft turns yellow, and red where it is less than 30 m.
  void setWarningColorsEnabled(bool enabled) { areWarningsEnabled = enabled; }
  // Where the light goes: x east, y up, z north.
  void setLightDirection(irr::core::vector3df direction) { light = direction.normalize(); }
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

  bool areWarningsEnabled = true;
  float lowestMetres = 0, highestMetres = 0, altitudeMetres = 0;
  irr::core::vector3df light = irr::core::vector3df(1, -1, -1).normalize();
  Pair alpha{1, 1}, ambient{0.5f, 0.5f};
  irr::video::SColorf water{irr::video::SColor(0xFF00326C)}, darkest{irr::video::SColor(0xFF000000)};
  irr::core::vector2df imageSize{1, 1};
};
