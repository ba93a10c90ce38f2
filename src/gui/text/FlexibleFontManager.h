#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/Engine.h"
#include "engine/Ref.h"

class FlexibleFont;
class IFontLoader;
class FontShaderCallback;

// Owns the signed-distance-field fonts and the two materials that draw them. All fonts share the rendering
// parameters that are set here: a font sets its own right before it draws.
class FlexibleFontManager : public irr::video::IShaderConstantSetCallBack {
 public:
  struct Shadow {
    irr::core::vector2df offset;  // in texture coordinates
    irr::f32 smoothing = 0;
    irr::video::SColor color;
  };

  explicit FlexibleFontManager(irr::IrrlichtDevice* device);
  ~FlexibleFontManager() override;

  // The font belongs to the manager. Null when no loader can read the file; each name is loaded once.
  FlexibleFont* getFont(const irr::core::stringc& fileName);
  // Forgets the font and hands the manager's reference to the caller, who must drop it.
  void removeFont(FlexibleFont* font);
  void addFontLoader(IFontLoader* loader);

  irr::IrrlichtDevice* getDevice() const { return device; }
  irr::video::E_MATERIAL_TYPE getFontMaterialType() const { return plainMaterial; }
  irr::video::E_MATERIAL_TYPE getShadowedFontMaterialType() const { return shadowMaterial; }

  // Where the glyph's edge lies in the distance field. A larger value makes thinner letters.
  void setEdgeLevel(irr::f32 value) { edgeLevel = value; }
  irr::f32 getEdgeLevel() const { return edgeLevel; }
  void setSmoothing(irr::f32 value) { smoothing = value; }
  irr::f32 getSmoothing() const { return smoothing; }
  void setBorderColor(irr::video::SColor value) { borderColor = value; }
  irr::video::SColor getBorderColor() const { return borderColor; }
  // 0 draws no border.
  void setBorderSize(irr::f32 value) { borderSize = value; }
  irr::f32 getBorderSize() const { return borderSize; }
  void setShadow(const Shadow& value) { shadow = value; }
  Shadow& getShadow() { return shadow; }

  void OnSetMaterial(const irr::video::SMaterial& material) override;
  void OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32 userData) override;

 private:
  irr::IrrlichtDevice* device;
  std::map<irr::core::stringc, engine::Ref<FlexibleFont>> fonts;
  std::vector<engine::Ref<IFontLoader>> loaders;
  irr::video::E_MATERIAL_TYPE plainMaterial, shadowMaterial;
  std::map<irr::s32, engine::Ref<FontShaderCallback>> callbacks;
  FontShaderCallback* current = nullptr;
  irr::f32 smoothing = 0.0625f;
  irr::f32 edgeLevel = 0.5f;
  irr::f32 borderSize = 0;
  irr::video::SColor borderColor{0xFF000000};
  Shadow shadow{{0.0005f, 0.0005f}, 0.1f, irr::video::SColor(0xFF000000)};
};
