#pragma once

#include <optional>

#include "core/math/ChartPosition.h"
#include "core/math/TimedSmoother.h"
#include "engine/Engine.h"

// Works out where the aircraft is between two satellite fixes: it flies on as before, while its turning and
// its change of speed die away. Times are seconds.
class DeadReckoning {
 public:
  struct Prediction {
    ChartPosition position;
    double groundSpeedKnots;
  };

  void addFix(ChartPosition position, double track, double groundSpeedKnots, double now);
  // Nothing before the third fix.
  std::optional<Prediction> predict(double now) const;

 private:
  using Vector = irr::core::vector3d<double>;  // x east, z north; metres and seconds

  int fixCount = 0;  // up to 3
  ChartPosition lastPosition;
  double lastTime = 0, timeBefore = 0;
  TimedSmoother<Vector> velocity{0.1, 1};
  double velocityTime = 0;
  Vector acceleration;
};
