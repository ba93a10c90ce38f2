#pragma once

#include <span>
#include <string>
#include <vector>

#include "ahrs/FusionMessage.h"
#include "ahrs/InstallationAngles.h"
#include "sensors/ISensor.h"

// What works out the flight state behind the attitude sensor: this computer itself, or the sensor unit.
// Main thread only. Records and levels change only within Update.
class ISensorFusion {
 public:
  // The sensor unit gets these numbers.
  enum CalibrationCommand {
    GYRO_RATE_CALIBRATION = 0,  // the device must rest for 15 s, which the call waits out behind a screen
    SET_INSTALLATION = 1,       // pitch, yaw and roll in degrees count from now on, without being stored
    REVERT_INSTALLATION = 2,    // back to the stored angles
    STORE_INSTALLATION = 3,     // the angles in use become the stored ones
  };

  virtual ~ISensorFusion() = default;

  // Once a frame; never waits for a device. True when data arrived. A message for the pilot is handed out
  // once, also with false.
  virtual bool Update(FusionMessage& message) = 0;
  // Called between two frames: the place for a dialog.
  virtual void carryOutRequests() {}

  // Valid until the next Update. Null when there is no such data now.
  virtual ISensorData* getData(ISensorData::Type type) = 0;
  // Whether getData gives a record now.
  virtual bool isDataTypeSupported(ISensorData::Type type) const = 0;
  virtual std::vector<ISensorData::Type> getSupportedDataTypes() const = 0;
  // How far the record can be trusted, as long as it hasn't failed.
  virtual ISensor::WarningLevel getWarning(ISensorData::Type type) const = 0;
  // As ISensor::hasFailed.
  virtual bool hasFailed(ISensorData::Type type) const = 0;
  virtual std::string getSensorDetails() const = 0;

  // The speed to assume while no fix tells one.
  virtual void setFallbackSpeed(double knots) = 0;

  virtual unsigned getCalibrationVersion() const = 0;
  virtual InstallationAngles getInstallationCalibration() const = 0;
  // Only SET_INSTALLATION needs values: pitch, yaw and roll.
  virtual void calibrate(CalibrationCommand event, std::span<const double> values = {}) = 0;
  // Whether the gyro rates have been calibrated since the fusion started.
  virtual bool manualGyroCalibrationDone() const = 0;
};
