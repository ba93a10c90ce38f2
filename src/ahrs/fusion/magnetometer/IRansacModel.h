#pragma once

#include <vector>

#include "ahrs/estimators/parts/AttitudeMath.h"

// A shape that a few samples define.
class IRansacModel {
 public:
  virtual ~IRansacModel() = default;
  virtual unsigned getRequiredSamples() const = 0;
  // Works out the shape from just that number of samples. False, and the shape stays, when they define none.
  virtual bool calculateParameters(const std::vector<Vector3>& samples) = 0;
  virtual bool isInsideConsensusSet(const Vector3& sample, double threshold) const = 0;
};
