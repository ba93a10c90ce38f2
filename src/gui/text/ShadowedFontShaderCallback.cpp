/*
 * Adds the shadow's values to those of the base class, which the shadowed program needs as well.
 */
#include "gui/text/ShadowedFontShaderCallback.h"

#include "gui/text/FlexibleFontManager.h"

void ShadowedFontShaderCallback::OnSetConstants(irr::video::IMaterialRendererServices* services,
                                                irr::s32 userData) {
  FontShaderCallback::OnSetConstants(services, userData);
  const FlexibleFontManager::Shadow& shadow = manager->getShadow();
  const irr::video::SColorf colour(shadow.color);
  services->setPixelShaderConstant("uShadowOffset", &shadow.offset.X, 2);
  services->setPixelShaderConstant("uShadowSmoothing", &shadow.smoothing, 1);
  // Four floats, unlike the border's three: the shader multiplies the shadow's alpha by its
  // coverage.
  services->setPixelShaderConstant("uShadowColor", &colour.r, 4);
}
