/*
 * Turns texts into meshes of glyph quads in font texels and draws them with parameters that the
 * manager passes to the shader. `draw` takes a mesh from the cache, which has it filled if it is
 * new, and gives it to the drawFontMeshBuffer that places it in a rectangle; that one calls the
 * other, which sets the manager's values. Scale, edge, border and shadow only come in there, so
 * changing them needs no new layout.
 */
#include "gui/text/FlexibleFont.h"

#include <algorithm>
#include <cmath>
#include <cwchar>
#include <iostream>

#include "core/math/Rectangles.h"
#include "gui/text/FillMeshBufferCharacterCallback.h"
#include "gui/text/TextLayout.h"

using irr::f32;
using irr::s32;
using irr::u32;
using irr::core::dimension2du;
using irr::core::recti;
using irr::core::vector2df;
using irr::video::SColor;

namespace {

// Finds the last character that doesn't begin to the right of a place.
class CharPosFinderCallback : public ICharacterCallback {
 public:
  explicit CharPosFinderCallback(int place) : place(place) {}
  // Characters that begin at 0, 10 and 20 give 1 for place 12, as the third is the first one
  // beyond it. Without a character beyond the place, `found` stays -1.
  void OnCharacter(const IFontLoader::FontCharacter&, int index, int x, int) override {
    // A place before the text belongs to its first character.
    if (found < 0 && x > place) found = std::max(0, index - 1);
  }
  int found = -1;

 private:
  int place;
};

// The text, if the mesh's 16-bit indices can address it behind what the mesh already holds. Otherwise a
// notice that it is too long; null when even that doesn't fit.
const wchar_t* chooseFittingText(const MeshBuffer2D& target, const wchar_t* text) {
  constexpr size_t mostVertices = 65536, verticesPerCharacter = 4;
  // The minimum keeps the unsigned subtraction from wrapping round. An empty mesh has room for
  // 16384 characters; one with 65500 vertices has room for 9, too few even for the notice.
  const size_t room =
      (mostVertices - std::min<size_t>(mostVertices, target.Vertices.size())) / verticesPerCharacter;
  for (const wchar_t* candidate : {text, L"Text too long for meshbuffer."})
    if (std::wcslen(candidate) <= room) return candidate;
  return nullptr;
}

void reserve(MeshBuffer2D& target, u32 characters) {
  target.Vertices.reallocate(target.Vertices.size() + 4 * characters, false);
  target.Indices.reallocate(target.Indices.size() + 6 * characters, false);
}

}  // namespace

FlexibleFont::FlexibleFont(FlexibleFontManager* manager) : manager(manager), drawer(manager->getDevice()) {}

void FlexibleFont::draw(const irr::core::stringw& text, const recti& position, SColor color, bool hcenter,
                        bool vcenter, const recti* clip) {
  // Whatever shapes the mesh must be part of the key, or a text would be drawn from a mesh made
  // with other values.
  const TextCache::Key key{text.c_str(), hcenter, color.color, tabSize, italicGradient, materialType};
  TextCache::LaidOutText& drawn = texts.get(key, [&](TextCache::LaidOutText& target) {
    fillMeshBuffer(target.mesh, text.c_str(), tabSize, hcenter, color, italicGradient, nullptr, materialType,
                   true, true);
    target.size = layOutText(font, text.c_str(), tabSize);
  });
  recti place = position;
  // To draw its cursor, the engine's edit box passes a rectangle without width.
  if (place.getWidth() <= 0 && !hcenter) place.LowerRightCorner.X += std::ceil(drawn.size.Width * scale.X);
  drawFontMeshBuffer(drawn.mesh, drawn.size, place, hcenter, vcenter, clip);
}

dimension2du FlexibleFont::getDimension(const wchar_t* text) const {
  return getDimensionWithTabs(text, tabSize, scale);
}

dimension2du FlexibleFont::getDimensionWithTabs(const wchar_t* text, s32 tabSize,
                                                const vector2df& scale) const {
  const dimension2du size = layOutText(font, text, tabSize);
  // The conversion cuts off decimals, so adding 0.5 rounds: 7.7 becomes 8.
  return dimension2du(0.5f + size.Width * scale.X, 0.5f + size.Height * scale.Y);
}

f32 FlexibleFont::calculateOptimalScale(const wchar_t* text, const dimension2du& box, s32 tabSize) const {
  // The font's own scale plays no part, so the result replaces that scale and is no factor to it.
  return getFittingScale(layOutText(font, text, tabSize < 0 ? this->tabSize : tabSize), box);
}

s32 FlexibleFont::getCharacterFromPos(const wchar_t* text, s32 pixelX) const {
  // The layout works in texels, so the pixel is converted first: 15 at scale 2 becomes 8.
  CharPosFinderCallback finder(std::floor(pixelX / scale.X + 0.5f));
  layOutText(font, text, tabSize, &finder);
  return finder.found;
}

s32 FlexibleFont::getKerningWidth(const wchar_t* thisLetter, const wchar_t* previousLetter) const {
  if (!thisLetter || !previousLetter) return 0;
  // Kerning can be negative, where a plain cast would round wrongly: -1.4 gives -0.9 and then -1,
  // not 0.
  return std::floor(0.5f + kerningOf(font, *previousLetter, *thisLetter) * scale.X);
}

void FlexibleFont::fillMeshBuffer(MeshBuffer2D& target, const wchar_t* text, s32 tabSize, bool centreLines,
                                  SColor colour, f32 italicGradient, const irr::core::matrix4* transform,
                                  irr::video::E_MATERIAL_TYPE materialType, bool filtering,
                                  bool recalculateBoundingBox) {
  text = chooseFittingText(target, text);
  if (!text) {
    std::cerr << "Meshbuffer full: Cannot even fill error message.\n";
    return;
  }
  reserve(target, std::wcslen(text));
  // Centring needs the text's width before the first quad is placed, hence one pass to measure and
  // a second one to append.
  const int centringWidth = centreLines ? layOutText(font, text, tabSize).Width : 0;
  FillMeshBufferCharacterCallback quads(target, transform, colour, italicGradient, centringWidth);
  layOutText(font, text, tabSize, &quads);

  irr::video::SMaterial& material = target.Material;
  set2DMaterialParams(material, irr::video::ETC_CLAMP_TO_EDGE, irr::video::ETC_CLAMP_TO_EDGE, materialType);
  material.setFlag(irr::video::EMF_BILINEAR_FILTER, filtering);
  material.setFlag(irr::video::EMF_TRILINEAR_FILTER, filtering);
  material.setTexture(0, font.texture);
  // Without this, get2DDimensionFromMeshBuffer goes on giving the size of the old box.
  if (recalculateBoundingBox) target.recalculateBoundingBox();
  // Tells the driver to upload the mesh again if it keeps a copy in a hardware buffer.
  target.setDirty(irr::scene::EBT_VERTEX_AND_INDEX);
}

void FlexibleFont::drawFontMeshBuffer(MeshBuffer2D& buffer, const recti& viewport, f32 smoothingFactor,
                                      f32 edgeLevel, f32 borderSize, SColor borderColor, const Shadow* shadow,
                                      const vector2df& translation, const vector2df& scale, f32 rotation,
                                      const vector2df& centre) {
  // On a font's page the distance grows from 0 to 1 over 8 texels. The soft edge reaches half its width to
  // both sides of the outline and is as wide on the screen at every scale.
  constexpr f32 texelsOfRange = 8;
  const f32 meanScale = std::sqrt((scale.X * scale.X + scale.Y * scale.Y) / 2);
  // A factor of 1.5 gives 0.09375 at scale 1 and half of that at scale 2, where each texel covers
  // twice as many pixels.
  manager->setSmoothing(smoothingFactor / 2 / (texelsOfRange * meanScale));
  manager->setEdgeLevel(edgeLevel);
  manager->setBorderColor(borderColor);
  manager->setBorderSize(borderSize);
  // The manager keeps its values between draws, so a missing shadow has to be set as a transparent
  // one; otherwise the last font's shadow would appear.
  manager->setShadow(shadow ? *shadow : Shadow{{0, 0}, 0, SColor(0)});
  drawer.draw2DMeshBuffer(&buffer, toFloatPixel(viewport.UpperLeftCorner) + translation, scale, rotation,
                          centre, &viewport);
}

void FlexibleFont::drawFontMeshBuffer(MeshBuffer2D& buffer, const dimension2du& textSize,
                                      const recti& position, bool hcenter, bool vcenter, const recti* clip) {
  recti viewport = position;
  viewport.clipAgainst(manager->getDevice()->getVideoDriver()->getViewPort());
  if (clip) viewport.clipAgainst(*clip);

  vector2df place = toFloatPixel(position.UpperLeftCorner), centre;
  if (hcenter) {
    // The centre is in texels and the place in pixels: the text's middle lands on the rectangle's
    // middle at any scale.
    centre.X = textSize.Width * 0.5f;
    place.X += position.getWidth() * 0.5f;
  }
  if (vcenter) {
    centre.Y = textSize.Height * 0.5f;
    place.Y += position.getHeight() * 0.5f;
  }
  // The translation counts from the clipped viewport's corner. If a rectangle begins at 100 and is
  // clipped at 130, the text starts at -30, so it is cut off and not shifted.
  drawFontMeshBuffer(buffer, viewport, smoothingFactor, edgeLevel, borderSize, borderColor, &shadow,
                     place - toFloatPixel(viewport.UpperLeftCorner), scale, 0, centre);
}

f32 getFittingScale(const dimension2du& textSize, const dimension2du& box) {
  // Adding 1 avoids a division by zero for an empty text. A text of 99 x 19 in a box of 200 x 60
  // gets min(2, 3) = 2.
  return std::min(f32(box.Width) / (textSize.Width + 1), f32(box.Height) / (textSize.Height + 1));
}

dimension2du get2DDimensionFromMeshBuffer(const MeshBuffer2D& buffer) {
  const irr::core::vector3df extent = buffer.getBoundingBox().getExtent();
  return dimension2du(extent.X, extent.Y);
}
