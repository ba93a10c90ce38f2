#pragma once

#include <span>

#include "ahrs/estimators/IRotationEstimationFactory.h"
#include "ahrs/fusion/calibration/DriftMeter.h"
#include "ahrs/fusion/calibration/RestDetector.h"

struct FusionSettings;

// The gyro is quick and drifts; references are slow or noisy and stay true. This pulls the gyro's attitude
// towards them, and learns the gyro's bias from how it has to pull, or from what it reads at rest.
// Times are seconds on the fusion's clock.
class GyroFusion {
 public:
  struct Pull {
    Matrix3x3 reference;
    double base;  // the share of the disagreement that is left after a second
  };
  // The estimator that the references come from. A drift is only measured against one estimator.
  struct Origin {
    IRotationEstimationFactory::Type key;
    Vector3 axisReliability;
  };

  GyroFusion(const FusionSettings& settings, double now);

  // The corrected attitude. A reference counts the more, the better its tilt agrees with the gyro's. Nothing
  // without references, within 25 ms of the last step, or where the result would be NaN.
  std::optional<Matrix3x3> fuseAll(double now, const Matrix3x3& gyroAttitude, std::span<const Pull> pulls,
                                   const Origin& origin);
  // As `fuseAll`, with up to two references. Without any, the drift is measured anew.
  std::optional<Matrix3x3> fuse2(double now, const Matrix3x3& gyroAttitude, const std::optional<Pull>& first,
                                 const std::optional<Pull>& second, const Origin& origin);
  std::optional<Matrix3x3> fuse(double now, const Matrix3x3& gyroAttitude, const std::optional<Pull>& pull,
                                const Origin& origin) {
    return fuse2(now, gyroAttitude, pull, std::nullopt, origin);
  }
  void resetConvergence(double now) { lastFusionTime = now; }

  // What to add to the gyro's bias, once the drift has been measured for long enough and has become steady.
  std::optional<Vector3> checkGyroOffset(double now, double leastSeconds, double largestChangeDegrees);
  // Once a pass. `isStanding` tells whether the aircraft stands, as far as the fixes know.
  RestDetector::Result detectRest(const ReadingSums& sums, bool isStanding, double now);
  // The bias after a NEW_AVERAGE.
  const SensorBias& getRestBias() const { return rest.getRestBias(); }

  void setCalibrationMatrix(const Matrix3x3& installation) { toSensorAxes = installation.getTranspose(); }
  void resetDrift(double now) { drift = DriftMeter(now); }
  // To be called while the aircraft turns. A slight error of the references turns with it, and would look
  // like a drift.
  void leaveOutTurn(double now) { lastTurn = now; }
  // Tells when the bias was last measured by hand, and at rest. For a while such a measurement is trusted
  // more than a slight drift.
  void OnManuallyCalibrated(std::optional<double> byHand, std::optional<double> atRest);
  // Whether the bias can be taken as known.
  bool isBiasKnown() const;

 private:
  void setOrigin(const Origin& newOrigin, double now);
  void measureDrift(const Matrix3x3& before, const Matrix3x3& after, double now, double step);
  double getRecovery(std::optional<double> calibrationTime, double now) const;

  const double autoCalibFactor, recoveryTime;
  double lastFusionTime, keyChangeTime;
  std::optional<Origin> origin;
  Matrix3x3 toSensorAxes;
  DriftMeter drift;
  RestDetector rest;
  std::optional<double> gyroCalibrationTime, restCalibrationTime, lastTurn;
  int autoCalibCount = 0;
};
