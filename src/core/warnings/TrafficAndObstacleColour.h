#pragma once

#include "engine/Engine.h"

// The colour of other aircraft and of obstacles: red near this aircraft's height, then yellow, and green far
// above or below.
struct TrafficAndObstacleColour {
  static constexpr double redUpTo = 76.5, yellowAt = 137.5, greenFrom = 229;  // metres

  // Negative for an aircraft below this one.
  static irr::video::SColor ofTraffic(double metresAbove);
  // From the obstacle's top up to this aircraft. One that reaches higher is always red.
  static irr::video::SColor ofObstacle(double metresBelow);
};
