#pragma once

#include "panels/manager/PanelPlace.h"

// The middle part of a place: `share` of its width and of its height.
PanelPlace getMiddle(const PanelPlace& place, double share);

// A finger's hold on a panel. In the outer quarters the finger drags the nearest edge or corner, between them
// the whole panel. What it drags stays the same until the finger is lifted.
class PanelGrip {
 public:
  static constexpr double middleShare = 0.5, centreShare = 0.1;

  PanelGrip(const PanelPlace& panel, const ScreenPoint& finger);

  // The panel's place after the finger has moved there. Opposite edges stay at least `smallest` apart, unless
  // they were closer already.
  PanelPlace follow(const ScreenPoint& finger, double smallest, const PanelPlace& page);
  // True while the finger has never left the centre of the panel, where a tap means something.
  bool isTap() const { return isInCentre; }

 private:
  struct Ends {
    bool first, second;  // which of the axis' two edges move
  };

  PanelPlace start;
  ScreenPoint startOfFinger;
  Ends x, y;
  bool isInCentre;
};
