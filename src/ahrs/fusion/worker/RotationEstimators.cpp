/*
 * Chooses an estimator and a way of running it from the mode or the situation, runs it once or for
 * a set of assumptions, and sums up the findings in one estimate. The references for the gyro are
 * kept apart from the best guess, since a guess that may be shown isn't always fit to pull the
 * gyro.
 */
#include "ahrs/fusion/worker/RotationEstimators.h"

#include <algorithm>

RotationEstimators::RotationEstimators(const RotationEstimationFactories& factories,
                                       const FusionSettings& settings)
    : mode(settings.estimationMode), chosenType(settings.estimatorType) {
  // `estimate` uses the type as an index into this list, so the factories must come in the order
  // of the enum, without gaps.
  for (const auto& factory : factories) {
    all.push_back(factory->create());
    all.back()->setErrorKeptPerSecond(std::clamp(settings.errorKeptPerSecond, 0.0, 1.0));
    all.back()->setSmoothedPeriods(settings.smoothedFixPeriods);
  }
  setFallbackSpeed(settings.fallbackSpeed);
}

void RotationEstimators::setFallbackSpeed(double knots) {
  fallbackSpeed = knots * units::metresPerSecondPerKnot;
  for (const auto& estimator : all) estimator->setFallbackSpeed(fallbackSpeed);
}

Estimate RotationEstimators::estimate(ReferenceState::State situation, ISensor::WarningLevel gnss,
                                      bool areFixesLost) {
  const auto [type, run] = choose(situation);
  IRotationEstimation& estimator = *all[type];
  Estimate result;
  result.type = type;
  // Comes before the return below, so that the warnings are filled even where nothing is
  // calculated.
  estimator.setWarningLevels(result.warnings, gnss);
  result.readsMagnetometer = !estimator.dependsOnFixes();
  if (areFixesLost && estimator.dependsOnFixes()) return result;
  estimator.prepareCalculations();

  const std::vector<Reference> found = calculate(estimator, run);
  // `all_of` is true for an empty list, hence the separate check.
  const bool isTrustworthy = !found.empty() && std::ranges::all_of(found, &Reference::isTrustworthy);
  // The middle one stands for the whole set: of 25 hypotheses it is number 12, counted from 0,
  // which is {0, 0}.
  if (!found.empty()) result.bestGuess = found[found.size() / 2].attitude;
  if (isTrustworthy || run != ONLY_IF_TRUSTWORTHY)
    for (const Reference& reference : found) result.references.push_back(reference.attitude);
  result.errorKeptPerSecond = estimator.getErrorKeptPerSecond();
  result.axisReliability = estimator.getAxisReliability();
  result.canCalibrateGyro = isTrustworthy && run != FOR_MANY_SPEEDS && estimator.usableForGyroCalibration();
  return result;
}

RotationEstimators::Choice RotationEstimators::choose(ReferenceState::State situation) const {
  using enum IRotationEstimationFactory::Type;
  switch (mode) {
    case FusionSettings::GYRO_AND_ESTIMATOR:
    case FusionSettings::ESTIMATOR_ALONE:
      return {chosenType, SINGLE};
    case FusionSettings::FIXED_VELOCITY_SET:
      return {FIXED_VELOCITY_DELTA, FOR_MANY_SPEEDS};
    case FusionSettings::DELTA_ROTATIONS:
      return {DELTA, ONLY_IF_TRUSTWORTHY};
    case FusionSettings::PARTICLE_SET:
      return {PARTICLE_DELTA, FOR_MANY_HYPOTHESES};
    case FusionSettings::AUTOMATIC:
      break;
  }
  // In the automatic mode, DELTA has to be trustworthy while fixes come in; once they are lost,
  // that condition is dropped.
  if (situation == ReferenceState::MOVING) return {DELTA, ONLY_IF_TRUSTWORTHY};
  if (situation == ReferenceState::LOST_WHILE_MOVING) return {DELTA, SINGLE};
  if (situation == ReferenceState::SLOW) return {AT_REST, SINGLE};
  return {FIXED_VELOCITY_DELTA, FOR_MANY_SPEEDS};
}

std::vector<Reference> RotationEstimators::calculate(IRotationEstimation& estimator, Run run) const {
  std::vector<Reference> found;
  const auto runOnce = [&] {
    const std::optional<Reference> reference = estimator.calculateRotationMatrix();
    if (reference && isFinite(reference->attitude)) found.push_back(*reference);
  };
  if (run == FOR_MANY_SPEEDS) {
    constexpr int speeds = 50;  // from standing to the fallback speed
    // The steps are even: a fallback speed of 49 m/s gives 0, 1, 2 and so on. The last run uses
    // the fallback speed itself, so the estimator is left with its usual setting.
    for (int i = 0; i < speeds; ++i) estimator.setFallbackSpeed(fallbackSpeed * i / (speeds - 1)), runOnce();
  } else if (run == FOR_MANY_HYPOTHESES) {
    constexpr double weights[] = {1, 0.5, 0, -0.5, -1};
    for (const double acceleration : weights)
      for (const double speed : weights) estimator.setHypothesis({acceleration, speed}), runOnce();
  } else {
    runOnce();
  }
  return found;
}
