#pragma once

#include <vector>

#include "engine/Engine.h"

class SideProfile;

// Where a route's profile lies on the screen. The whole route spans the panel; its lower edge is the lowest
// ground, its upper edge the ceiling. Altitudes are metres.
struct ProfileScale {
  // The ceiling that is nearest to the wanted one and leaves room above the ground and above
  // `highestAltitude`.
  static double limitCeiling(double wanted, const SideProfile& profile, double highestAltitude);

  float getX(int sample) const {
    return float(panel.UpperLeftCorner.X) + float(sample) / float(sampleCount) * float(panel.getWidth());
  }
  float getY(double altitude) const {
    return float(panel.LowerRightCorner.Y - (altitude - floor) * panel.getHeight() / (ceiling - floor));
  }
  irr::core::vector2df getPoint(int sample, double altitude) const { return {getX(sample), getY(altitude)}; }
  double getAltitude(int y) const {
    return floor + (panel.LowerRightCorner.Y - y) * (ceiling - floor) / panel.getHeight();
  }
  // About five ticks, each at a whole thousand feet.
  std::vector<int> getTicksInFeet() const;

  irr::core::recti panel;
  int sampleCount = 1;
  double floor = 0, ceiling = 1;
};
