#pragma once

#include "ahrs/estimators/IRotationEstimation.h"

// Always level and facing north, and says that this is wrong. For judging a gyro on the bench.
class UnitMatrixEstimation : public IRotationEstimation {
 public:
  void setWarningLevels(AttitudeWarnings& levels, ISensor::WarningLevel) override {
    levels.attitude = levels.heading = ISensor::WRONG;
  }
  std::optional<Reference> calculateRotationMatrix() override { return Reference{{}, true}; }
};
