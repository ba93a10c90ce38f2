#pragma once

#include <optional>

#include "engine/Engine.h"

class Camera;
struct Pfd;

// All that a 3D view draws over its scene.
class Instruments {
 public:
  // `cockpit` is null for a view from outside. Gives the place that messages shall leave free.
  std::optional<irr::core::recti> render(const Pfd& pfd, const Camera* cockpit,
                                         std::optional<double> clearanceMetres);

 private:
  // A figure that changed in every frame couldn't be read.
  std::optional<double> steadyTurnRate(std::optional<double> sample, double nowSeconds);

  std::optional<double> shownTurnRate;
  double turnRateSum = 0, turnRateSince = 0;
  int turnRateSamples = 0;
};
