#pragma once

#include "gui/elements/base/IAggregatableSkinExtension.h"

// Draws a scroll bar in two flat colours, and says how long its thumb is.
class ScrollBarSkinExtension : public IAggregatableSkinExtension {
 public:
  struct Colours {
    irr::video::SColor thumb, track;
  };

  // The thumb is `thumbScreenFraction` of the screen's mean side long, but at most `thumbTrackFraction` of
  // the track.
  ScrollBarSkinExtension(IExtendableSkin* skin, const Colours& colours, irr::f32 thumbScreenFraction,
                         irr::f32 thumbTrackFraction);

  int getThumbLength(int trackLength) const;
  virtual void drawScrollbar(irr::gui::IGUIElement* element, const irr::core::recti& thumb,
                             const irr::core::recti& track, const irr::core::recti* clip, bool isDragged);

 protected:
  Colours colours;

 private:
  irr::f32 thumbScreenFraction, thumbTrackFraction;
};
