#pragma once

#include <deque>
#include <optional>

#include "ahrs/estimators/parts/AttitudeMath.h"

// Learns the wind while the aircraft circles: the velocities over the ground then lie on a circle, whose
// centre is the wind.
class CirclingWind {
 public:
  // With each fix: the level velocity over the ground in m/s, and the time in seconds.
  void add(const Vector3& velocity, double time);
  // Nothing until most of a turn has told it for certain. After a minute of straight flight it is forgotten,
  // because the next thermal may have another wind.
  const std::optional<Vector3>& get() const { return wind; }

 private:
  struct Sample {
    Vector3 velocity;
    double time, turned;  // degrees to the right since the first fix
  };

  void keepLastTurn();
  bool isLongEnough() const;
  std::optional<Vector3> findCentre() const;

  std::optional<Sample> last;
  std::deque<Sample> turn;  // without its straight parts, oldest first
  std::optional<Vector3> wind;
  double timeOfWind = 0;
};
