#pragma once

#include "engine/Engine.h"

class FlexibleFontManager;

// Hands the manager's rendering parameters to the text shader at each draw.
class FontShaderCallback : public irr::video::IShaderConstantSetCallBack {
 public:
  explicit FontShaderCallback(FlexibleFontManager* manager) : manager(manager) {}
  void OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32 userData) override;

 protected:
  FlexibleFontManager* manager;
};
