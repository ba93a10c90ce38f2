#include "ahrs/fusion/worker/GyroFusion.h"

#include <numbers>
#include <vector>

#include "ahrs/fusion/FusionSettings.h"
#include "core/math/Angles.h"
#include "core/math/Quaternion.h"

// A reference that is 20 degrees off weighs a fortieth; even the worst one weighs something.
static double getWeight(double radians) {
  constexpr double sharpness = 32, least = 1e-7;
  return std::max(std::pow(1 - radians / std::numbers::pi, sharpness), least);
}

static Matrix3x3 pullTowards(const Matrix3x3& attitude, std::span<const GyroFusion::Pull> pulls,
                             double seconds) {
  const Quaternion start(attitude), tilt(removeHeadingFromMatrix(attitude));
  Quaternion mean;
  double weights = 0;
  for (const auto& [reference, base] : pulls) {
    const Quaternion pulled =
        Quaternion::slerp(start, Quaternion(reference), 1 - std::pow(base, seconds), slerpEpsilon);
    const double weight = getWeight(tilt.angleWith(Quaternion(removeHeadingFromMatrix(reference))));
    weights += weight;
    mean = Quaternion::slerp(mean, pulled, weight / weights, slerpEpsilon);
  }
  return mean.toMatrix();
}

GyroFusion::GyroFusion(const FusionSettings& settings, double now)
    : autoCalibFactor(settings.autoCalibFactor),
      recoveryTime(settings.autoCalibRecoveryTime),
      lastFusionTime(now),
      keyChangeTime(now),
      drift(now),
      rest(settings.restAccThreshold, settings.restGyroThreshold) {}

// ---- the attitude ----

std::optional<Matrix3x3> GyroFusion::fuseAll(double now, const Matrix3x3& gyroAttitude,
                                             std::span<const Pull> pulls, const Origin& newOrigin) {
  constexpr double shortestStep = 0.025;
  setOrigin(newOrigin, now);
  const double step = now - lastFusionTime;
  if (step < shortestStep) return {};
  // Set also without a result: the next reference mustn't pull for all the time in which there was none.
  lastFusionTime = now;
  if (pulls.empty()) return {};
  const Matrix3x3 fused = pullTowards(gyroAttitude, pulls, step);
  if (!isFinite(fused)) return {};
  measureDrift(gyroAttitude, fused, now, step);
  return fused;
}

std::optional<Matrix3x3> GyroFusion::fuse2(double now, const Matrix3x3& gyroAttitude,
                                           const std::optional<Pull>& first,
                                           const std::optional<Pull>& second, const Origin& newOrigin) {
  std::vector<Pull> pulls;
  for (const auto& pull : {first, second})
    if (pull) pulls.push_back(*pull);
  if (pulls.empty()) resetDrift(now);
  return fuseAll(now, gyroAttitude, pulls, newOrigin);
}

void GyroFusion::setOrigin(const Origin& newOrigin, double now) {
  if (!origin || origin->key != newOrigin.key) {
    keyChangeTime = now;
    resetDrift(now);
  }
  origin = newOrigin;
}

// ---- the bias ----

void GyroFusion::measureDrift(const Matrix3x3& before, const Matrix3x3& after, double now, double step) {
  constexpr double settlingTime = 30;  // until then the pull is the step from one estimator to the other
  constexpr double aftermath = 10;     // of a turn, until its error is gone
  if (now - keyChangeTime <= settlingTime)
    resetDrift(now);
  else if (lastTurn && now - *lastTurn < aftermath)
    drift.skip(step);
  else
    drift.add(toSensorAxes * vectorOfRotation(before.getTranspose() * after), now, step);
}

std::optional<Vector3> GyroFusion::checkGyroOffset(double now, double leastSeconds,
                                                   double largestChangeDegrees) {
  constexpr double secondsForFullTrust = 120;
  constexpr double restRecoversFaster = 2.5;
  constexpr double warmUp = 0.1 / degreesPerRadian;  // no calibration is so wrong: the gyro has changed since
  const std::optional<Vector3> rate = drift.getSteadyRate(largestChangeDegrees / degreesPerRadian);
  if (!rate || drift.getDuration(now) <= leastSeconds) return {};

  const Vector3 lacking = *rate * origin->axisReliability;
  // At half the recovery time, a hundredth of the correction counts.
  const auto ramp = [&](double recovery) {
    return lacking.getLength() > warmUp ? 1 : std::pow(std::min(recovery, 1.0), std::log2(100));
  };
  const double gain = autoCalibFactor * std::min(drift.getDuration(now) / secondsForFullTrust, 1.0) *
                      ramp(getRecovery(gyroCalibrationTime, now)) *
                      ramp(getRecovery(restCalibrationTime, now) * restRecoversFaster);
  resetDrift(now);
  ++autoCalibCount;
  return lacking * gain;
}

RestDetector::Result GyroFusion::detectRest(const ReadingSums& sums, bool isStanding, double now) {
  return rest.detectRest(sums, isStanding && getRecovery(gyroCalibrationTime, now) > 0.5);
}

void GyroFusion::OnManuallyCalibrated(std::optional<double> byHand, std::optional<double> atRest) {
  gyroCalibrationTime = byHand;
  restCalibrationTime = atRest;
}

bool GyroFusion::isBiasKnown() const {
  constexpr int enoughCorrections = 20;
  return gyroCalibrationTime || restCalibrationTime || autoCalibCount >= enoughCorrections;
}

// The share of the recovery time that has passed since that calibration; all of it where there was none.
double GyroFusion::getRecovery(std::optional<double> calibrationTime, double now) const {
  return calibrationTime && recoveryTime > 0 ? std::max(0.0, now - *calibrationTime) / recoveryTime : 1;
}
