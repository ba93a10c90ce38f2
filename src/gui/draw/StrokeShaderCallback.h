#pragma once

#include "engine/Engine.h"

// Tells the stroke shader which share of the stroke's width fades at each edge. The material's Shininess
// holds that share.
class StrokeShaderCallback : public irr::video::IShaderConstantSetCallBack {
 public:
  void OnSetMaterial(const irr::video::SMaterial& material) override;
  void OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32 userData) override;

 private:
  irr::f32 antiAlias = 0;
};
