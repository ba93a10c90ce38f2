#pragma once

#include "engine/Engine.h"

// Feeds the shaders of the 3D view's ground. The material's first texture has the colours from the lowest to
// the highest ground, the second a fine grain. All 3D views share the values that are set here: set them
// before each draw.
class OGLES2TerrainCB : public irr::video::IShaderConstantSetCallBack {
 public:
  static const char* const vertexProgram;
  static const char* const fragmentProgram;

  // Metres.
  void setHeightLimits(float lowest, float average, float highest, float aircraftAltitude);
  // Ground less than 183 m below the aircraft turns yellow, and red where it is less than 30 m.
  void setWarningColorsEnabled(bool enabled) { areWarningsEnabled = enabled; }
  // Where the light goes: x east, y up, z north.
  void setLightDirection(irr::core::vector3df direction) { light = direction.normalize(); }

  void OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32 userData) override;

 private:
  bool areWarningsEnabled = true;
  float lowestMetres = 0, highestMetres = 0, altitudeMetres = 0;
  irr::core::vector3df light = irr::core::vector3df(1, -1, -1).normalize();
};
