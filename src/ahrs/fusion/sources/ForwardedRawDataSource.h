/*
 * Hands on records that come from outside as if they were readings of its own. `setData` replaces
 * the record and gathers its rotation, `takeIncrement` empties what was gathered, and the optional
 * readings are there only while the record's flag for them is set. There is no lock here, so the
 * caller must keep writing and reading apart.
 */
#pragma once

#include <utility>

#include "ahrs/fusion/sources/IRawSource.h"
#include "sensors/data/Raw_Data.h"

// The raw records of another device, which has calibrated them. `setData` must not be called while the fusion
// reads.
class ForwardedRawDataSource : public IRawSource {
 public:
  // Until the first record, the readings are those of an aircraft at rest, with these flags set.
  explicit ForwardedRawDataSource(double now) : increment{{}, now, now} {
    data.acc = restingAcceleration;
    data.mag = {0, 0, 1};
    data.accAvailable = data.gyroAvailable = data.magAvailable = data.gpsAvailable = true;
  }

  // The record's rate counts for the time since the record before.
  void setData(const Raw_Data& record, double now) {
    data = record;
    // A rate of 0.5 radians per second, 0.1 seconds after the record before, adds 0.05 radians.
    if (data.gyroAvailable)
      increment.rotation = increment.rotation * rotationOfVector(data.gyro * (now - increment.endTime));
    // Moves on without a gyro too, or the next rate would also count for that gap.
    increment.endTime = now;
  }

  std::string getName() const override { return "ForwardedRawDataSource"; }
  void receiveAndLockData(double) override {}
  std::optional<Vector3> getAcc() const override { return given(data.accAvailable, data.acc); }
  std::optional<Vector3> getGyro() const override { return given(data.gyroAvailable, data.gyro); }
  std::optional<Vector3> getMag() const override { return given(data.magAvailable, data.mag); }
  std::optional<Vector3> getUncalibratedAcc() const override {
    return given(data.accAvailable, restingAcceleration);
  }
  std::optional<Matrix3x3> getGyroAttitude() const override { return given(data.gyroAvailable, attitude); }
  std::optional<DeltaRotation> takeIncrement() override {
    // The next increment starts where this one ends, so no time is lost between calls.
    return given(data.gyroAvailable, std::exchange(increment, {{}, increment.endTime, increment.endTime}));
  }
  std::optional<GPS_Data> getGPS() const override { return given(data.gpsAvailable, data.gpsData); }
  std::string getRawNMEA() const override { return data.nmea; }
  void setGyroAttitude(const Matrix3x3& newAttitude) override { attitude = newAttitude; }

 private:
  template <class T>
  static std::optional<T> given(bool isThere, const T& value) {
    return isThere ? std::optional(value) : std::nullopt;
  }

  Raw_Data data;
  Matrix3x3 attitude;
  DeltaRotation increment;
};
