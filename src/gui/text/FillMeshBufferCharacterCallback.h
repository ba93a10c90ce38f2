#pragma once

#include "gui/draw/Drawer2D.h"
#include "gui/text/ICharacterCallback.h"

// Appends a textured quad to a mesh for each glyph.
class FillMeshBufferCharacterCallback : public ICharacterCallback {
 public:
  // Lines are centred within `centringWidth`; 0 leaves them at the left. The gradient is how far a glyph's
  // top leans to the right, as a share of its height.
  FillMeshBufferCharacterCallback(MeshBuffer2D& buffer, const irr::core::matrix4* transform,
                                  irr::video::SColor colour, irr::f32 italicGradient, int centringWidth);

  void OnCharacter(const IFontLoader::FontCharacter& character, int index, int x, int y) override;
  void OnLineFinished(int x) override;

 private:
  void appendVertex(irr::f32 x, irr::f32 y, irr::f32 textureX, irr::f32 textureY);

  MeshBuffer2D& buffer;
  const irr::core::matrix4* transform;
  irr::video::SColor colour;
  irr::f32 italicGradient;
  int centringWidth;
  irr::u32 lineStart;  // the line's first vertex
};
