#include "map2d/labels/LabelText.h"

#include <algorithm>
#include <cmath>

#include "gui/ICommonAppContext.h"
#include "gui/text/FlexibleFont.h"
#include "symbols/MapConditions.h"

using irr::core::vector2df;
using irr::video::SColor;

static constexpr int tabSize = 4;
// The width of the border round the letters, in the font's unit of distance: about a pixel at the usual size.
// Without a plate it must be wider.
static constexpr float keylineOnPlate = 0.28f, bareKeyline = 0.34f;

// A border colour that makes the text stand out on any ground.
static SColor contrastTo(SColor text) { return text.getLuminance() > 100 ? 0xFF000000 : 0xFFFFFFFF; }

LabelText::LabelText(ICommonAppContext& app, const TextLabel& label, const MapConditions& map,
                     irr::video::ITexture* platePicture)
    : app(app),
      font(*app.getFlexibleFont()),
      scale(font.getDefaultScale() * label.textScale * map.textSize),
      keyline((label.drawBackground ? keylineOnPlate : bareKeyline) * label.borderScale),
      keylineColour(label.borderScale > 0 ? contrastTo(label.colour) : label.colour) {
  constexpr double rimShare = 0.003;
  font.fillMeshBuffer(letters, label.text.c_str(), tabSize, label.centerLines, label.colour, 0, nullptr,
                      font.getDefaultMaterialType(), true, true);
  const irr::core::dimension2df texels(font.getDimensionWithTabs(label.text.c_str(), tabSize, {1, 1}));
  middleInTexels = texels / 2;
  size = {std::round(texels.Width * scale.X), std::round(texels.Height * scale.Y)};
  const float rim = float(map.screenScale * rimShare);
  if (label.drawBackground && platePicture)
    layOutPlate(label, rim, platePicture);
  else
    size.Width += 3 * rim;  // so that two names side by side don't read as one
}

void LabelText::layOutPlate(const TextLabel& label, float rim, irr::video::ITexture* picture) {
  constexpr float cornerShare = 0.15f;
  const SColor& text = label.colour;
  const SColor darkened(text.getAlpha(), text.getRed() / 4, text.getGreen() / 4, text.getBlue() / 4);
  const vector2df half(size / 2);
  Drawer2D& drawer = *app.getDrawer();
  set2DMaterialParams(plate.Material, irr::video::ETC_CLAMP, irr::video::ETC_CLAMP, drawer.getMaterialType());
  drawer.fillRectWithCornerMeshBuffer(&plate, {-half, half}, cornerShare, rim, picture,
                                      label.backgroundColour.value_or(darkened));
  size += irr::core::dimension2df(2 * rim, 2 * rim);
}

void LabelText::draw(const vector2df& middle, const irr::core::recti& panel) {
  if (plate.getVertexCount() > 0) app.getDrawer()->draw2DMeshBuffer(&plate, middle, {1, 1}, 0, {0, 0});
  // A softer edge would reach beyond each letter's picture in the texture, and show the picture's edges.
  constexpr float texelsOfRange = 8;
  const float outerEdge = font.getDefaultEdgeLevel() - keyline;
  const float smoothing = std::min(font.getDefaultSmoothingFactor(), 2 * outerEdge * texelsOfRange * scale.X);
  font.drawFontMeshBuffer(letters, panel, smoothing, outerEdge, keyline, keylineColour, nullptr, middle,
                          scale, 0, middleInTexels);
}
