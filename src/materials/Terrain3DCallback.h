#pragma once

#include <string>

#include "materials/GroundCallback.h"

// Feeds the shaders of the 3D view's ground. The material's first texture has the colours from the lowest to
// the highest ground, the second a fine grain.
class Terrain3DCallback : public GroundCallback {
 public:
  static const char* const vertexProgram;
  static std::string getFragmentProgram();

  void OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32 userData) override;
};
