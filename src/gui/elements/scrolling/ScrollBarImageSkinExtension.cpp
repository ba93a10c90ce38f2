/*
 * Paints the track and then the thumb over it, both as pictures with corners of a set size on the
 * screen. drawScrollbar chooses the pictures and widens the thumb, and drawFramed turns the
 * corner's share of the screen into pixels for the drawer. The thumb's length still comes from the
 * base class, which also does the drawing while a picture is missing.
 */
#include "gui/elements/scrolling/ScrollBarImageSkinExtension.h"

#include "core/math/Rectangles.h"
#include "gui/ScreenParameters.h"
#include "gui/draw/Drawer2D.h"

using irr::f32;
using irr::core::recti;

// Drawer and pictures are kept as plain pointers, so they must stay alive as long as the bar is
// drawn with this extension.
ScrollBarImageSkinExtension::ScrollBarImageSkinExtension(IExtendableSkin* skin, const Colours& colours,
                                                         f32 thumbScreenFraction, f32 thumbTrackFraction,
                                                         Drawer2D* drawer, f32 textureCornerFraction,
                                                         f32 cornerFraction, f32 thumbWidening,
                                                         irr::video::ITexture* texture,
                                                         irr::video::ITexture* pressedTexture)
    : ScrollBarSkinExtension(skin, colours, thumbScreenFraction, thumbTrackFraction),
      drawer(drawer),
      textureCornerFraction(textureCornerFraction),
      cornerFraction(cornerFraction),
      thumbWidening(thumbWidening),
      texture(texture),
      pressedTexture(pressedTexture) {}

void ScrollBarImageSkinExtension::drawScrollbar(irr::gui::IGUIElement* element, const recti& thumb,
                                                const recti& track, const recti* clip, bool isDragged) {
  // Both pictures are needed even when nothing is dragged, since the track uses the pressed one.
  if (!texture || !pressedTexture) {
    ScrollBarSkinExtension::drawScrollbar(element, thumb, track, clip, isDragged);
    return;
  }
  // A thumb 20 pixels wide with a widening of 0.25 gains 5 on either side and is drawn 30 wide.
  // This affects the drawing alone: ScrollBar tests a press against the thumb without it.
  const f32 widening = thumb.getWidth() * thumbWidening;
  const recti widened(thumb.UpperLeftCorner.X - widening, thumb.UpperLeftCorner.Y,
                      thumb.LowerRightCorner.X + widening, thumb.LowerRightCorner.Y);
  drawFramed(track, pressedTexture, colours.track, clip);
  drawFramed(widened, isDragged ? pressedTexture : texture, colours.thumb, clip);
}

void ScrollBarImageSkinExtension::drawFramed(const recti& rect, irr::video::ITexture* picture,
                                             irr::video::SColor colour, const recti* clip) {
  // Worked out at each call, so that it follows a change of the screen's size: a fraction of 0.01
  // is 10 pixels at a mean side of 1000.
  const f32 corner = cornerFraction * calculateMeanSide(skin->getDevice()->getVideoDriver()->getScreenSize());
  drawer->drawRectWithCorner(shrink(rect, corner), textureCornerFraction, corner, picture, colour, clip);
}
