#pragma once

#include <optional>
#include <string>

#include "ahrs/estimators/parts/AttitudeMath.h"
#include "ahrs/estimators/parts/DeltaRotationList.h"
#include "ahrs/fusion/calibration/ReadingSums.h"
#include "sensors/data/GPS_Data.h"

// Motion sensors or a GNSS receiver, as they measure. A source has nothing of what it doesn't override.
// Vectors are in the aircraft's axes unless they are said to be uncalibrated.
class IRawSource {
 public:
  virtual ~IRawSource() = default;
  virtual std::string getName() const = 0;
  virtual bool isConnected() const { return true; }
  // False once it is known that the device is no such source.
  virtual bool isCompatible() const { return true; }

  // Takes in what has arrived, without waiting. The readings then stand still until `unlock`. The time is in
  // seconds on the fusion's clock.
  virtual void receiveAndLockData(double now) = 0;
  virtual void unlock() {}

  virtual std::optional<Vector3> getAcc() const { return {}; }   // m/s², as a plumb line points
  virtual std::optional<Vector3> getGyro() const { return {}; }  // radians per second
  virtual std::optional<Vector3> getMag() const { return {}; }   // pointing south
  virtual std::optional<Vector3> getUncalibratedMag() const { return {}; }
  virtual std::optional<Vector3> getUncalibratedAcc() const { return {}; }
  virtual ReadingSums getUncalibratedSums() const { return {}; }
  // The attitude as the gyro has it.
  virtual std::optional<Matrix3x3> getGyroAttitude() const { return {}; }
  // The rotation since the last call; its times only tell how long that took.
  virtual std::optional<DeltaRotation> takeIncrement() { return {}; }
  virtual std::optional<double> getSamplePeriod() const { return {}; }  // seconds
  virtual std::optional<double> getTemperature() const { return {}; }   // degrees Celsius
  virtual std::optional<double> getPressure() const { return {}; }      // hPa
  // What the receiver told last, which may be that it has no position.
  virtual std::optional<GPS_Data> getGPS() const = 0;
  virtual std::string getRawNMEA() const = 0;

  // Sets the attitude that the gyro's further rotation is added to.
  virtual void setGyroAttitude(const Matrix3x3&) {}
  // The biases and the offset are added to the readings in the sensors' own axes; then the matrix turns them
  // into the aircraft's axes.
  virtual void setCalibrationBias(const Vector3& /*gyroBias*/, double /*lengthBias*/) {}
  virtual void setMagCalibration(const Vector3& /*offset*/) {}
  virtual void setCalibrationMatrix(const Matrix3x3&) {}
};
