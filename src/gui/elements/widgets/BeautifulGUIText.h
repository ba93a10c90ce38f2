#pragma once

#include <optional>

#include "gui/draw/Drawer2D.h"
#include "gui/elements/base/IAggregatableGUIElement.h"

class FlexibleFont;

// A text in a row or column, in the skin's font. It is only laid out again when the text or the font changes.
class BeautifulGUIText : public IAggregatableGUIElement {
 public:
  // The transform, which may be null, is applied to the letters in the font's own units. `scale` multiplies
  // the font's scale.
  BeautifulGUIText(const wchar_t* text, irr::video::SColor colour, irr::f32 italicGradient,
                   const irr::core::matrix4* transform, bool centreX, bool centreY,
                   irr::gui::IGUIEnvironment* environment, irr::f32 recommendedSpace, irr::s32 id,
                   irr::f32 scale, void* data = nullptr, irr::gui::IGUIElement* parent = nullptr,
                   const irr::core::recti& rectangle = {});

  void setText(const wchar_t* text) override;
  void setColor(irr::video::SColor colour);
  void setItalicGradient(irr::f32 gradient);
  void setCenter(bool x, bool y);
  // The letters as a mesh, laid out for the skin's present font.
  const MeshBuffer2D& getMeshBuffer();

 protected:
  void drawBackground() override;
  void drawText(const irr::core::recti& place);

 private:
  FlexibleFont* getFont() const;
  void layOut(FlexibleFont* font);

  irr::video::SColor colour;
  irr::f32 italicGradient;
  std::optional<irr::core::matrix4> transform;
  bool centreX, centreY;
  irr::f32 scale;
  MeshBuffer2D mesh;
  irr::core::dimension2du size;        // of the text, in the mesh's units
  const FlexibleFont* font = nullptr;  // the font that the mesh was made for; null when it must be made anew
};
