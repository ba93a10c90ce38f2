#pragma once

#include <array>
#include <optional>

#include "engine/Engine.h"

// Two fingers that zoom a value: as they part to twice their distance, it falls to a half.
class CeilingPinch {
 public:
  // Gives the value as it is after that touch. Only a finger that goes down on the panel counts.
  double follow(const engine::TouchInput& touch, bool isOnPanel, double value);
  bool isUnderWay() const { return fingers[0] && fingers[1]; }
  void cancel() { fingers = {}; }

 private:
  double getDistance() const { return fingers[0]->getDistanceFrom(*fingers[1]); }

  std::array<std::optional<irr::core::vector2df>, 2> fingers;
  double startDistance = 0, startValue = 0;
};
