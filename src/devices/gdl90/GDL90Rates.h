// Rates that are worked out from a receiver's other values. Times are seconds.
#pragma once

#include <optional>

#include "core/math/TimedSmoother.h"

class TurnRateFromHeading {
 public:
  // Degrees per second; nothing until two headings have come. `kind` tells a track from a heading: the step
  // from one to the other is no turn.
  std::optional<double> update(double degrees, int kind, double now);

 private:
  struct Sample {
    double degrees;
    int kind;
    double time;
  };
  std::optional<Sample> last;
  TimedSmoother<double> rate{0.1, 3};
};

class ClimbFromPressure {
 public:
  // Metres per second; nothing until two pressures have come.
  std::optional<double> update(double hectopascals, double now);

 private:
  double lastHectopascals = 0, lastTime = 0;
  TimedSmoother<double> climb{0.1, 3};
};
