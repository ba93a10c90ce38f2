#pragma once

#include <cstdint>
#include <map>
#include <random>

#include "ahrs/fusion/magnetometer/IRansacModel.h"

// Finds the shape that most samples agree with, however wrong the others are. It keeps one sample in each
// cell of a grid, so that hours in one direction weigh no more than a second in another.
class Ransac {
 public:
  Ransac(double minimumDistance, unsigned maximumCount);

  // True when the sample is the first in its cell. When there are too many samples, the new one replaces the
  // nearest within the minimum distance, or else the oldest.
  bool addSample(const Vector3& sample);
  std::vector<Vector3> getMeasurements() const;
  // Tries so many random sets of samples, fits the model to the best set, and returns that set. Empty, with
  // the model as it was, when no set defines one.
  std::vector<Vector3> detectModel(IRansacModel& model, double threshold, unsigned iterations);

 private:
  struct Cell {
    Vector3 sample;
    std::uint64_t number;  // in the order of arrival
  };

  unsigned calcId(const Vector3& position) const;
  void makeRoomFor(const Vector3& sample);

  double minimumDistance;
  unsigned maximumCount;
  std::map<unsigned, Cell> cells;
  std::uint64_t arrivals = 0;
  std::minstd_rand random;
};
