#pragma once

#include "engine/Engine.h"

// Heights are in metres. Widens a range of less than 1000 m, so that a plain doesn't get the colours of
// mountains.
void widenHeightLimits(float& lowest, float& average, float& highest);

// Feeds the shaders of the ground with what those of the map and of the 3D view have in common. All views
// share the values that are set here: set them before each draw.
class GroundCallback : public irr::video::IShaderConstantSetCallBack {
 public:
  // Metres.
  void setHeightLimits(float lowest, float average, float highest, float aircraftAltitude);
  // Whether ground near the aircraft's altitude takes the colours of GroundWarning.
  void setWarningColorsEnabled(bool enabled) { areWarningsEnabled = enabled; }
  // The light circles slowly, so that no slope stays in the shadow.
  void setLight(double seconds);

  void OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32 userData) override;

 protected:
  // The beginning of a fragment program. It declares the constants that are set here, and the functions
  // `getWarningColor` and `getOwnShare`: how much of its own colour the ground keeps.
  static const char* const warningProgram;

 private:
  bool areWarningsEnabled = true;
  float lowestMetres = 0, highestMetres = 0, altitudeMetres = 0;
  irr::core::vector3df light;  // the direction in which it shines: x east, y up, z north
};
