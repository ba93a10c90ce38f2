#pragma once

#include "gui/text/FontShaderCallback.h"

// Hands the parameters to the text shader that also draws a shadow.
class ShadowedFontShaderCallback : public FontShaderCallback {
 public:
  using FontShaderCallback::FontShaderCallback;
  void OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32 userData) override;
};
