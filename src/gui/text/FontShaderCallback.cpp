/*
 * Reads the manager's values anew at each call, so they must be set before the mesh is drawn.
 */
#include "gui/text/FontShaderCallback.h"

#include "gui/text/FlexibleFontManager.h"

using irr::f32;

void FontShaderCallback::OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32) {
  irr::video::IVideoDriver* driver = services->getVideoDriver();
  // The rightmost matrix applies first: world, then view, then projection.
  const irr::core::matrix4 toScreen = driver->getTransform(irr::video::ETS_PROJECTION) *
                                      driver->getTransform(irr::video::ETS_VIEW) *
                                      driver->getTransform(irr::video::ETS_WORLD);
  services->setVertexShaderConstant("uWVPMatrix", toScreen.pointer(), 16);

  const irr::s32 textureUnit = 0;
  const f32 edgeLevel = manager->getEdgeLevel(), smoothing = manager->getSmoothing();
  const irr::video::SColorf border(manager->getBorderColor());
  // Far outside the glyph, the border is never seen.
  const f32 borderSize = manager->getBorderSize() == 0 ? -1 : manager->getBorderSize();
  services->setPixelShaderConstant("uTextureUnit0", &textureUnit, 1);
  services->setPixelShaderConstant("uFatness", &edgeLevel, 1);
  services->setPixelShaderConstant("uSmoothing", &smoothing, 1);
  services->setPixelShaderConstant("uBorderColor", &border.r, 3);
  // A size of 0 would put the border's edge on the glyph's own and tint its soft rim. With an edge
  // level of 0.5, -1 moves it to -0.5, below all distances in the texture.
  services->setPixelShaderConstant("uBorderSize", &borderSize, 1);
}
