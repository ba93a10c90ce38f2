#pragma once

#include "ahrs/AvailableSensors.h"
#include "ahrs/ISensorFusion.h"
#include "ahrs/fusion/FusionPlatform.h"
#include "ahrs/fusion/FusionSettings.h"
#include "ahrs/fusion/bluetooth/BluetoothDevice.h"
#include "ahrs/fusion/calibration/CalibrationFile.h"
#include "ahrs/fusion/worker/FusionResults.h"

class FusionThread;
class ISensorContext;

// The flight state from this computer's own sensors. This is the main thread's side of the fusion's thread,
// which the first `Update` starts. The destructor stores what the fusion has learnt of the sensors' errors.
class InternalSensorFusion : public ISensorFusion {
 public:
  enum Receiver { INTERNAL_RECEIVER, REMEMBERED_EXTERNAL_RECEIVER, ASK_FOR_RECEIVER };

  InternalSensorFusion(ISensorContext& context, const FusionSettings& settings, Receiver receiver,
                       FusionPlatform platform = {});
  ~InternalSensorFusion() override;

  // True from the second call on, while the thread runs.
  bool Update(FusionMessage& message) override;
  void carryOutRequests() override;

  ISensorData* getData(ISensorData::Type type) override { return published.get(type); }
  bool isDataTypeSupported(ISensorData::Type type) const override { return published.get(type); }
  std::vector<ISensorData::Type> getSupportedDataTypes() const override;
  ISensor::WarningLevel getWarning(ISensorData::Type type) const override { return getQuality(type).warning; }
  bool hasFailed(ISensorData::Type type) const override { return getQuality(type).hasFailed; }
  std::string getSensorDetails() const override;
  void setFallbackSpeed(double knots) override;

  unsigned getCalibrationVersion() const override { return 0; }
  InstallationAngles getInstallationCalibration() const override { return installation; }
  void calibrate(CalibrationCommand event, std::span<const double> values = {}) override;
  bool manualGyroCalibrationDone() const override { return isGyroCalibrated; }

  // Waits up to 0.3 s for the sensors' first samples. While the thread doesn't run, no sensor is there.
  AvailableSensors checkAvailable();
  // Both functions wait behind a screen of their own, while the device rests.
  // The mean of the gyro's uncalibrated rates, in radians per second. Nothing without a gyro.
  std::optional<Vector3> getMeanUncalibratedRate(double seconds);
  // Measures for eight hours, then tells the pilot whether the gyro is good enough.
  void measureGyroQuality();

 private:
  void start();
  void fetchResults();
  ReadingSums fetchSums();
  FusionResults::Quality getQuality(ISensorData::Type type) const;
  void setInstallation(const InstallationAngles& angles);
  void calibrateGyro();
  void tellUnlessSaved(bool isSaved);

  ISensorContext& context;
  FusionSettings settings;
  const FusionPlatform platform;
  bool asksForReceiver;
  std::optional<BluetoothDevice> externalDevice;

  CalibrationFile file;
  InstallationAngles installation, savedInstallation;
  bool isGyroCalibrated = false;

  std::unique_ptr<FusionThread> thread;  // null while it doesn't run
  std::optional<double> lastFailedStart;
  std::optional<FusionResults> fetched;  // results that the main thread has, but hasn't published
  mutable FusionResults published;       // its records can't be handed out as constant ones
  FusionMessage ownMessage;
};
