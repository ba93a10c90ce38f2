#pragma once

#include <memory>
#include <mutex>

#include "ahrs/fusion/sources/IMotionSensors.h"
#include "ahrs/fusion/sources/IRawSource.h"

// This computer's own sensors, calibrated and turned into the aircraft's axes.
class InternalRawDataSource : public IRawSource {
 public:
  // Without sensors nothing is ever measured. A reading holds until the time-out.
  InternalRawDataSource(std::unique_ptr<IMotionSensors> sensors, int timeOutMilliseconds);

  std::string getName() const override { return "Internal Sensors"; }
  void receiveAndLockData(double now) override;
  void unlock() override { mutex.unlock(); }

  std::optional<Vector3> getAcc() const override;
  std::optional<Vector3> getGyro() const override;
  std::optional<Vector3> getMag() const override;
  std::optional<Vector3> getUncalibratedMag() const override { return whileValid(mag); }
  std::optional<Vector3> getUncalibratedAcc() const override { return whileValid(acc); }
  ReadingSums getUncalibratedSums() const override { return sums; }
  std::optional<Matrix3x3> getGyroAttitude() const override;
  std::optional<DeltaRotation> takeIncrement() override;
  // Always a record. While there is no fix, its flags say so.
  std::optional<GPS_Data> getGPS() const override { return whileValid(fix).value_or(GPS_Data()); }
  std::string getRawNMEA() const override { return nmea; }

  void setGyroAttitude(const Matrix3x3& newAttitude) override { attitude = newAttitude; }
  void setCalibrationBias(const Vector3& gyro, double length) override {
    gyroBias = gyro, lengthBias = length;
  }
  void setMagCalibration(const Vector3& offset) override { magOffset = offset; }
  void setCalibrationMatrix(const Matrix3x3& matrix) override { installation = matrix; }

 private:
  template <class T>
  struct Reading {
    std::optional<T> value;
    double arrival = 0;
  };

  template <class T>
  std::optional<T> whileValid(const Reading<T>& reading) const {
    return now - reading.arrival <= timeOut ? reading.value : std::nullopt;
  }
  void take(Raw_Data& sample);
  void turn(const Vector3& rate, double seconds);

  const std::unique_ptr<IMotionSensors> sensors;
  const double timeOut;  // seconds
  std::mutex mutex;
  double now = 0;

  Reading<Vector3> acc, gyro, mag;  // as measured
  Reading<GPS_Data> fix;
  std::string nmea;
  ReadingSums sums;
  Matrix3x3 attitude;
  DeltaRotation increment;  // the rotation that hasn't been handed out yet

  Vector3 gyroBias, magOffset;
  double lengthBias = 0;
  Matrix3x3 installation;
};
