#pragma once

#include "ahrs/estimators/parts/AttitudeMath.h"
#include "core/math/Angles.h"
#include "core/math/FIFOBuffer.h"

// The velocities of the two newest fixes. Each fix brings all three of its values.
class VelocityPair {
 public:
  static constexpr int newer = 0, older = 1;

  void addVerticalSpeed(double speed) { verticalSpeeds.add(speed); }
  void addTrack(double track) { tracks.add(track); }
  void addGroundSpeed(double speed, double time) {
    groundSpeeds.add(speed);
    times.add(time);
  }

  // The time between the two fixes. Nothing before the second one.
  std::optional<TimeSpan> getSpan() const {
    if (!times[older] || !(*times[newer] > *times[older])) return {};
    return TimeSpan{*times[older], *times[newer]};
  }
  double getGroundSpeed(int which) const { return groundSpeeds[which]; }
  Vector3 getVelocity(int which) const {
    return directionOfTrack(tracks[which]) * groundSpeeds[which] + Vector3(0, verticalSpeeds[which], 0);
  }
  double getMiddleTrack() const { return tracks[older] + AngleDiff(tracks[newer], tracks[older]) / 2; }

 private:
  FIFOBuffer<double> groundSpeeds{2, 0}, verticalSpeeds{2, 0}, tracks{2, 0};
  FIFOBuffer<std::optional<double>> times{2, std::nullopt};
};
