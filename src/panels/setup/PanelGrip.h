#pragma once

#include "panels/manager/PanelPlace.h"

// The middle part of the place, which takes that share of its width and of its height.
PanelPlace getMiddle(const PanelPlace& place, double share);

// A finger's hold of a panel. In the outer quarters it drags the edge or the corner there, between them the
// whole panel. What it has taken hold of stays the same until it lets go.
class PanelGrip {
 public:
  static constexpr double middleShare = 0.5, centreShare = 0.1;

  PanelGrip(const PanelPlace& panel, const ScreenPoint& finger);

  // Gives the panel's place when the finger has gone there. No edge comes closer to the opposite one than
  // `smallest`, unless they are closer already.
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
