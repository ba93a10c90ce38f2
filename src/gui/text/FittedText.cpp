/*
 * Keeps one text as a mesh in font texels and fits it to the place by scale alone, so that a new
 * place needs no new layout.
 */
#include "gui/text/FittedText.h"

#include "gui/text/FlexibleFont.h"
#include "gui/text/FontScale.h"

void FittedText::draw(FlexibleFont& newFont, const std::wstring& newText, const irr::core::recti& place) {
  if (font != &newFont || text != newText) layOut(newFont, newText);
  // Must exist during the draw call, which reads the font's default scale.
  const FontScale scale(newFont, size, irr::core::dimension2du(place.getSize()));
  newFont.drawFontMeshBuffer(mesh, size, place, true, true);
}

void FittedText::layOut(FlexibleFont& newFont, const std::wstring& newText) {
  font = &newFont;
  text = newText;
  // fillMeshBuffer appends, so the old quads must go first.
  mesh.Vertices.set_used(0);
  mesh.Indices.set_used(0);
  const irr::s32 tabSize = newFont.getDefaultTabSize();
  newFont.fillMeshBuffer(mesh, text.c_str(), tabSize, true, colour, newFont.getDefaultItalicGradient(),
                         nullptr, newFont.getDefaultMaterialType(), true, true);
  size = newFont.getDimensionWithTabs(text.c_str(), tabSize, {1, 1});
}
