#pragma once

#include <optional>

#include "ahrs/estimators/parts/AttitudeMath.h"
#include "core/math/ChartPosition.h"

class GPS_Data;

// The last two fixes that passed a subfilter: with a third they tell an acceleration.
class FixTrail {
 public:
  struct Acceleration {
    Vector3 value;  // in the earth's axes
    TimeSpan span;
  };

  void add(const GPS_Data& fix, double time);
  bool isFull() const { return older.has_value(); }
  // Only for a full trail.
  std::optional<Acceleration> calcAccelerationTo(const GPS_Data& fix, double time) const;

 private:
  struct Point {
    ChartPosition position;
    double altitude, time;
  };

  std::optional<Point> newer, older;
};
