#pragma once

#include "ahrs/estimators/IRotationEstimationFactory.h"

// How the internal fusion is tuned. The values here are those that the setup profiles write.
struct FusionSettings {
  enum EstimationMode {
    AUTOMATIC = 0,           // the estimator follows the flight situation
    GYRO_AND_ESTIMATOR = 1,  // the estimator is that of `estimatorType`
    ESTIMATOR_ALONE = 2,
    FIXED_VELOCITY_SET = 3,
    DELTA_ROTATIONS = 4,
    PARTICLE_SET = 5,
  };

  bool ahrsEnabled = true;  // else the fixes alone count
  int timeout = 2000;       // milliseconds for which a reading holds
  int serialBufferSize = 512;

  EstimationMode estimationMode = AUTOMATIC;
  IRotationEstimationFactory::Type estimatorType = IRotationEstimationFactory::DELTA;
  double errorKeptPerSecond = 0.7;  // the share of the gyro's error that is left after a second
  double rollContribution = 0.25;   // of the roll rate to the turn rate
  double fallbackSpeed = 120;       // knots

  double accSmoothing = 0.33, magSmoothing = 0.33, rateSmoothing = 1.5;  // seconds of smoothing

  bool useGPSFilter = true;
  double accTolerance = 1;        // g, by which fixes and accelerometer may differ
  double smoothedFixPeriods = 1;  // periods over which fixes are smoothed

  double autoCalibFactor = 0.4;          // the share of a measured drift that is corrected
  double restAccThreshold = 0.1;         // m/s³
  double restGyroThreshold = 0.24;       // degrees/s²
  double autoCalibRecoveryTime = 36000;  // seconds for which a calibration by hand is trusted
};
