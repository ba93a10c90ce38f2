#pragma once

#include "ahrs/fusion/magnetometer/IRansacModel.h"

class SphereModel : public IRansacModel {
 public:
  unsigned getRequiredSamples() const override { return 4; }

  // The centre lies in the plane that halves each of the three edges from the first sample at right angles.
  bool calculateParameters(const std::vector<Vector3>& samples) override {
    constexpr double flattest = 1e-6;
    const Vector3 a = samples[1] - samples[0], b = samples[2] - samples[0], c = samples[3] - samples[0];
    const double volume = a.dotProduct(b.crossProduct(c));
    if (!(std::abs(volume) > flattest * a.getLength() * b.getLength() * c.getLength())) return false;
    const Vector3 toCentre = (b.crossProduct(c) * a.getLengthSQ() + c.crossProduct(a) * b.getLengthSQ() +
                              a.crossProduct(b) * c.getLengthSQ()) /
                             (2 * volume);
    centre = samples[0] + toCentre;
    radius = toCentre.getLength();
    return true;
  }

  bool isInsideConsensusSet(const Vector3& sample, double threshold) const override {
    return std::abs(sample.getDistanceFrom(centre) - radius) < threshold;
  }

  Vector3 centre;
  double radius = 0;
};
