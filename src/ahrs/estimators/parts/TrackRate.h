#pragma once

#include <optional>

#include "core/math/Angles.h"

// The newest ground track and how fast it turns, in degrees and seconds.
class TrackRate {
 public:
  void add(double newTrack, double newTime) {
    if (time && newTime > *time) rate = Angle180(newTrack - track) / (newTime - *time);
    track = newTrack;
    time = newTime;
  }

  double getTrack() const { return track; }
  // 0 before the second track.
  double getRate() const { return rate; }
  // Nothing before the first track.
  std::optional<double> getTime() const { return time; }

 private:
  double track = 0, rate = 0;
  std::optional<double> time;
};
