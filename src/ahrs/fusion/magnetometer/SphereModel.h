#pragma once

#include "ahrs/fusion/magnetometer/IRansacModel.h"

class SphereModel : public IRansacModel {
 public:
  unsigned getRequiredSamples() const override { return 4; }
  bool calculateParameters(const std::vector<Vector3>& samples) override;
  bool isInsideConsensusSet(const Vector3& sample, double threshold) const override {
    return std::abs(sample.getDistanceFrom(centre) - radius) < threshold;
  }

  // Moves the sphere a step towards where it lies closest to all these samples. Returns how far off the
  // centre may still be, since samples from a small part of the sphere tell little of it; NaN where they tell
  // nothing.
  double settle(const std::vector<Vector3>& samples);

  Vector3 centre;
  double radius = 0;
};
