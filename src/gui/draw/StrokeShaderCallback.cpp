/*
 * Keeps the Shininess of the material being set, and later passes it to the shader as uAADelta,
 * but never below 0.0001.
 */
#include "gui/draw/StrokeShaderCallback.h"

#include <algorithm>

void StrokeShaderCallback::OnSetMaterial(const irr::video::SMaterial& material) {
  antiAlias = material.Shininess;
}

void StrokeShaderCallback::OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32) {
  const irr::f32 delta = std::max(antiAlias, 0.0001f);  // the shader divides by it
  services->setPixelShaderConstant("uAADelta", &delta, 1);
}
