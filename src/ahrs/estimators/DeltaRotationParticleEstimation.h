#pragma once

#include "ahrs/estimators/GroundSpeedEstimation.h"

// Works out the attitude in the second before the last one, for which the fixes have arrived, and brings it
// up to date with the gyro. It can be asked for many hypotheses in one pass.
class DeltaRotationParticleEstimation : public GroundSpeedEstimation {
 public:
  void prepareCalculations() override;
  void setHypothesis(const Hypothesis& newHypothesis) override { hypothesis = newHypothesis; }
  std::optional<Reference> calculateRotationMatrix() override;

 private:
  Hypothesis hypothesis;
  double largestSpeedChange = 0;  // within a second
};
