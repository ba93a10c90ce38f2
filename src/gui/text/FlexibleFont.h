#pragma once

#include "engine/Engine.h"
#include "gui/draw/Drawer2D.h"
#include "gui/text/FlexibleFontManager.h"
#include "gui/text/IFontLoader.h"
#include "gui/text/TextCache.h"

// One signed-distance-field font. As an engine font it draws and measures the texts of the engine's own
// elements. A text that stays on the screen can be laid out once into a mesh of the caller's
// (fillMeshBuffer), which is then drawn each frame. Sizes of laid-out text are font texels; the default scale
// turns them into pixels.
class FlexibleFont : public irr::gui::IGUIFont {
 public:
  using Shadow = FlexibleFontManager::Shadow;

  explicit FlexibleFont(FlexibleFontManager* manager);

  void draw(const irr::core::stringw& text, const irr::core::recti& position, irr::video::SColor color,
            bool hcenter = false, bool vcenter = false, const irr::core::recti* clip = nullptr) override;
  irr::core::dimension2du getDimension(const wchar_t* text) const override;
  irr::s32 getCharacterFromPos(const wchar_t* text, irr::s32 pixelX) const override;
  irr::gui::EGUI_FONT_TYPE getType() const override { return irr::gui::EGFT_CUSTOM; }
  // Kerning comes from the font file alone, and no character is invisible.
  void setKerningWidth(irr::s32) override {}
  void setKerningHeight(irr::s32) override {}
  irr::s32 getKerningWidth(const wchar_t* thisLetter, const wchar_t* previousLetter) const override;
  irr::s32 getKerningHeight() const override { return 0; }
  void setInvisibleCharacters(const wchar_t*) override {}

  // Appends the text's quads to the mesh and sets its material.
  void fillMeshBuffer(MeshBuffer2D& target, const wchar_t* text, irr::s32 tabSize, bool centreLines,
                      irr::video::SColor colour, irr::f32 italicGradient, const irr::core::matrix4* transform,
                      irr::video::E_MATERIAL_TYPE materialType, bool filtering, bool recalculateBoundingBox);
  // Draws a filled mesh. The point `centre`, in the mesh's units, lies at `translation` in the viewport. The
  // rotation is in degrees.
  void drawFontMeshBuffer(MeshBuffer2D& buffer, const irr::core::recti& viewport, irr::f32 smoothingFactor,
                          irr::f32 edgeLevel, irr::f32 borderSize, irr::video::SColor borderColor,
                          const Shadow* shadow, const irr::core::vector2df& translation,
                          const irr::core::vector2df& scale, irr::f32 rotation,
                          const irr::core::vector2df& centre);
  // Draws a filled mesh in a rectangle, with the font's default values. `textSize` is the text's size in font
  // texels.
  void drawFontMeshBuffer(MeshBuffer2D& buffer, const irr::core::dimension2du& textSize,
                          const irr::core::recti& position, bool hcenter, bool vcenter,
                          const irr::core::recti* clip = nullptr);

  irr::core::dimension2du getDimensionWithTabs(const wchar_t* text, irr::s32 tabSize,
                                               const irr::core::vector2df& scale) const;
  // The largest scale at which the text fits the box; a negative tab size means the default.
  irr::f32 calculateOptimalScale(const wchar_t* text, const irr::core::dimension2du& box,
                                 irr::s32 tabSize) const;

  // The default values, which `draw` and the measuring functions use.
  void setDefaultTabSize(irr::s32 value) { tabSize = value; }
  irr::s32 getDefaultTabSize() const { return tabSize; }
  void setDefaultItalicGradient(irr::f32 value) { italicGradient = value; }
  irr::f32 getDefaultItalicGradient() const { return italicGradient; }
  void setDefaultScale(const irr::core::vector2df& value) { scale = value; }
  // This is a reference to the stored scale: copy it to restore it later.
  const irr::core::vector2df& getDefaultScale() const { return scale; }
  void setDefaultMaterialType(irr::video::E_MATERIAL_TYPE value) { materialType = value; }
  irr::video::E_MATERIAL_TYPE getDefaultMaterialType() const { return materialType; }
  // How wide a letter's soft edge is on the screen, in pixels.
  void setDefaultSmoothingFactor(irr::f32 value) { smoothingFactor = value; }
  irr::f32 getDefaultSmoothingFactor() const { return smoothingFactor; }
  void setDefaultEdgeLevel(irr::f32 value) { edgeLevel = value; }
  irr::f32 getDefaultEdgeLevel() const { return edgeLevel; }
  void setDefaultBorderColor(irr::video::SColor value) { borderColor = value; }
  irr::video::SColor getDefaultBorderColor() const { return borderColor; }
  void setDefaultBorderSize(irr::f32 value) { borderSize = value; }
  irr::f32 getDefaultBorderSize() const { return borderSize; }
  void setDefaultShadow(const Shadow& value) { shadow = value; }
  const Shadow& getDefaultShadow() const { return shadow; }
  // See Drawer2D: switch it off before drawing many texts, and call reset2DTransforms afterwards.
  void setAutoResetTransformEnabled(bool enabled) { drawer.setAutoResetTransformEnabled(enabled); }
  void reset2DTransforms() { drawer.reset2DTransforms(); }

  // The font loader fills in the definition before the first text is drawn.
  IFontLoader::Font& getFontDefinition() { return font; }
  const IFontLoader::Font& getFontDefinition() const { return font; }

 private:
  FlexibleFontManager* manager;
  IFontLoader::Font font;
  Drawer2D drawer;
  irr::s32 tabSize = 4;  // 1 is the width of a space
  irr::f32 italicGradient = 0;
  irr::f32 edgeLevel = 0.5f;
  irr::f32 smoothingFactor = 1.5f;
  irr::f32 borderSize = 0;
  irr::video::SColor borderColor{0xFF000000};
  irr::core::vector2df scale{1, 1};
  Shadow shadow{{0, 0}, 0.2f, irr::video::SColor(0xFF000000)};
  irr::video::E_MATERIAL_TYPE materialType = irr::video::EMT_TRANSPARENT_ALPHA_CHANNEL;
  TextCache texts;
};

// The largest scale at which a text of that size, in font texels, fits the box.
irr::f32 getFittingScale(const irr::core::dimension2du& textSize, const irr::core::dimension2du& box);

// Width and height of the mesh's bounding box.
irr::core::dimension2du get2DDimensionFromMeshBuffer(const MeshBuffer2D& buffer);
