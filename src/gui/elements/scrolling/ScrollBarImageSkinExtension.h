#pragma once

#include "gui/elements/scrolling/ScrollBarSkinExtension.h"

// Draws a scroll bar's track and thumb as framed pictures, tinted with the two colours. While a picture is
// missing, both are flat.
class ScrollBarImageSkinExtension : public ScrollBarSkinExtension {
 public:
  // `textureCornerFraction` is a corner's share of the pictures, `cornerFraction` its size on the screen as a
  // share of the screen's mean side. The thumb reaches out of the track by `thumbWidening` of its width on
  // the left and on the right. The pressed picture is used for the track, and for a thumb that is being
  // dragged. Drawer and pictures still belong to the caller.
  ScrollBarImageSkinExtension(IExtendableSkin* skin, const Colours& colours, irr::f32 thumbScreenFraction,
                              irr::f32 thumbTrackFraction, Drawer2D* drawer, irr::f32 textureCornerFraction,
                              irr::f32 cornerFraction, irr::f32 thumbWidening, irr::video::ITexture* texture,
                              irr::video::ITexture* pressedTexture);

  void drawScrollbar(irr::gui::IGUIElement* element, const irr::core::recti& thumb,
                     const irr::core::recti& track, const irr::core::recti* clip, bool isDragged) override;

 private:
  void drawFramed(const irr::core::recti& rect, irr::video::ITexture* picture, irr::video::SColor colour,
                  const irr::core::recti* clip);

  Drawer2D* drawer;
  irr::f32 textureCornerFraction, cornerFraction, thumbWidening;
  irr::video::ITexture *texture, *pressedTexture;
};
