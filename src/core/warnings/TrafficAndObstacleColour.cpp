/*
 * Mixes red and green from two linear ramps over the height difference; traffic counts the same
 * above and below.
 */
#include "core/warnings/TrafficAndObstacleColour.h"

#include <algorithm>
#include <cmath>

irr::video::SColor TrafficAndObstacleColour::ofTraffic(double metresAbove) {
  return ofObstacle(std::abs(metresAbove));
}

irr::video::SColor TrafficAndObstacleColour::ofObstacle(double metresBelow) {
  // `none` may exceed `full`; the ramp then falls. At 183.25 m, red is -45.75 / -91.5 = 0.5, which
  // gives 128.
  const auto channel = [&](double none, double full) {
    return irr::u32(std::lround(255 * std::clamp((metresBelow - none) / (full - none), 0.0, 1.0)));
  };
  return {255, channel(greenFrom, yellowAt), channel(redUpTo, yellowAt), 0};
}
