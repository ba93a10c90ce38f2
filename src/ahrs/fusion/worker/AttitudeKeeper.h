#pragma once

#include "ahrs/fusion/calibration/CalibrationFile.h"
#include "ahrs/fusion/magnetometer/MagnetometerFit.h"
#include "ahrs/fusion/worker/ConvergenceFactor.h"
#include "ahrs/fusion/worker/GyroFusion.h"

class IRawSource;
class WorkerGPSStage;
struct Estimate;
struct RawReadings;

// All that the fusion gives back to the source of the motion sensors: the corrected attitude for the gyro to
// go on from, and the sensors' calibration, which the keeper goes on learning.
class AttitudeKeeper {
 public:
  // The source must outlive it.
  AttitudeKeeper(IRawSource& source, const FusionSettings& settings, const SensorCalibration& calibration,
                 double now);

  // Once a pass. Returns the gyro's attitude; nothing without a gyro, or without a reference in the last
  // minute.
  std::optional<Matrix3x3> update(const RawReadings& readings, const Estimate& estimate, const Vector3& jerk,
                                  const WorkerGPSStage& gnss, double now);

  void setInstallation(const Matrix3x3& installation, double now);
  // Sets a bias that was measured at the pilot's request.
  void setBias(const SensorBias& measured, double now);
  const SensorBias& getBias() const { return bias; }
  std::vector<Vector3> getMagSamples() const { return magnetometer.getSamples(); }

 private:
  void calibrateAtRest(const ReadingSums& sums, bool isStanding, double now);
  void calibrateInFlight(double now);
  void changeBias(const SensorBias& newBias, double now);
  void correct(const Matrix3x3& attitude, const Estimate& estimate, double factor, double now);

  IRawSource& source;
  GyroFusion fusion;
  ConvergenceFactor convergenceFactor;
  MagnetometerFit magnetometer;
  SensorBias bias;
  std::optional<double> alignedSince;
  double lastCorrection = 0;
};
