/*
 * Draws a container's pane from back to front. The flat background doesn't depend on drawPane, so
 * a container can have a colour without a frame. The frame's corners are sized by the screen and
 * not by the element, which gives small and large containers the same corners.
 */
#include "gui/elements/containers/AggregateSkinExtension.h"

#include "core/math/Rectangles.h"
#include "gui/ScreenParameters.h"
#include "gui/draw/Drawer2D.h"

using irr::core::recti;

AggregateSkinExtension::AggregateSkinExtension(IExtendableSkin* skin, bool highlight, bool drawPane,
                                               irr::video::ITexture* texture,
                                               std::optional<irr::video::SColor> background,
                                               bool pressedHighlight)
    : IAggregatableSkinExtension(skin, highlight, pressedHighlight),
      drawPane(drawPane),
      texture(texture),
      background(background) {}

void AggregateSkinExtension::drawSunkenPane(irr::gui::IGUIElement* element, const recti& rect,
                                            const recti* clip) {
  if (background) skin->draw2DRectangle(element, *background, rect, clip);
  if (!drawPane) return;
  // Without a picture the skin draws the pane in its own style, and the corner sizes below play no
  // part.
  if (!texture) {
    skin->draw3DSunkenPane(element, skin->getColor(irr::gui::EGDC_3D_HIGH_LIGHT), false, false, rect, clip);
    return;
  }
  constexpr float cornerOfTexture = 0.29297f, cornerOfScreen = 0.01f;
  // With a mean screen side of 1000 pixels, a corner takes 10 pixels.
  const float corner =
      cornerOfScreen * calculateMeanSide(skin->getDevice()->getVideoDriver()->getScreenSize());
  skin->getDrawer2D()->drawRectWithCorner(shrink(rect, corner), cornerOfTexture, corner, texture,
                                          irr::video::SColor(0xFFFFFFFF), clip);
}
