/*
 * Works out a thumb's length from the screen and the track, and paints both parts as plain
 * rectangles. ScrollBar asks for the length first, builds the thumb's rectangle from it and passes
 * that to drawScrollbar.
 */
#include "gui/elements/scrolling/ScrollBarSkinExtension.h"

#include <algorithm>
#include <cmath>

#include "gui/ScreenParameters.h"

ScrollBarSkinExtension::ScrollBarSkinExtension(IExtendableSkin* skin, const Colours& colours,
                                               irr::f32 thumbScreenFraction, irr::f32 thumbTrackFraction)
    : IAggregatableSkinExtension(skin, false, false),
      colours(colours),
      thumbScreenFraction(thumbScreenFraction),
      thumbTrackFraction(thumbTrackFraction) {}

int ScrollBarSkinExtension::getThumbLength(int trackLength) const {
  const double meanSide = calculateMeanSide(skin->getDevice()->getVideoDriver()->getScreenSize());
  // At a mean side of 1000 with fractions 0.1 and 0.5, a track of 600 gets a thumb of 100, and a
  // track of 120 one of 60. A track fraction of at most 1 keeps the thumb inside the track.
  return std::lround(std::min(thumbScreenFraction * meanSide, double(thumbTrackFraction) * trackLength));
}

void ScrollBarSkinExtension::drawScrollbar(irr::gui::IGUIElement*, const irr::core::recti& thumb,
                                           const irr::core::recti& track, const irr::core::recti* clip,
                                           bool) {
  irr::video::IVideoDriver* driver = skin->getDevice()->getVideoDriver();
  driver->draw2DRectangle(colours.track, track, clip);
  // Comes after the track, which would otherwise cover it.
  driver->draw2DRectangle(colours.thumb, thumb, clip);
}
