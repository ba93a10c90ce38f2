#pragma once

#include "ahrs/estimators/IRotationEstimation.h"
#include "ahrs/fusion/FusionSettings.h"
#include "ahrs/fusion/worker/ReferenceState.h"

// What the chosen estimator says in one pass.
struct Estimate {
  IRotationEstimationFactory::Type type{};
  std::vector<Matrix3x3> references;   // for the gyro to be pulled towards
  std::optional<Matrix3x3> bestGuess;  // the attitude where no gyro is asked
  double errorKeptPerSecond = 1;
  Vector3 axisReliability;
  bool canCalibrateGyro = false, readsMagnetometer = true;
  AttitudeWarnings warnings;
};

// One estimator of each type, and the choice among them.
class RotationEstimators {
 public:
  RotationEstimators(const RotationEstimationFactories& factories, const FusionSettings& settings);

  auto begin() { return all.begin(); }
  auto end() { return all.end(); }
  void setFallbackSpeed(double knots);
  // Asks the estimator that the mode calls for; in the automatic mode, the situation decides.
  Estimate estimate(ReferenceState::State situation, ISensor::WarningLevel gnss, bool areFixesLost);

 private:
  enum Run { SINGLE, ONLY_IF_TRUSTWORTHY, FOR_MANY_SPEEDS, FOR_MANY_HYPOTHESES };
  struct Choice {
    IRotationEstimationFactory::Type type;
    Run run;
  };

  Choice choose(ReferenceState::State situation) const;
  std::vector<Reference> calculate(IRotationEstimation& estimator, Run run) const;

  std::vector<std::unique_ptr<IRotationEstimation>> all;  // by type
  const FusionSettings::EstimationMode mode;
  const IRotationEstimationFactory::Type chosenType;
  double fallbackSpeed = 0;  // m/s
};
