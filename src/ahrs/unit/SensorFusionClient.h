#pragma once

#include <array>
#include <functional>

#include "ahrs/ISensorFusion.h"
#include "ahrs/unit/UnitLink.h"
#include "ahrs/unit/UnitRecord.h"
#include "core/time/Timing.h"

class ISensorContext;

// The flight state as the sensor unit has worked it out. Tells the pilot when the unit comes and goes.
class SensorFusionClient : public ISensorFusion {
 public:
  // The clock gives seconds.
  SensorFusionClient(ISensorContext& context, const UnitAddress& address,
                     std::function<double()> clock = getSecs);
  // Takes its messages off the screen.
  ~SensorFusionClient() override;

  bool Update(FusionMessage& message) override;
  // When the unit is lost, its records stay, but have failed.
  ISensorData* getData(ISensorData::Type type) override;
  bool isDataTypeSupported(ISensorData::Type type) const override;
  // The types in the order in which they first came.
  std::vector<ISensorData::Type> getSupportedDataTypes() const override { return supportedTypes; }
  ISensor::WarningLevel getWarning(ISensorData::Type type) const override;
  bool hasFailed(ISensorData::Type type) const override;
  std::string getSensorDetails() const override { return details; }
  void setFallbackSpeed(double knots) override;

  // These three are as the unit has last reported them.
  unsigned getCalibrationVersion() const override { return calibrationVersion; }
  InstallationAngles getInstallationCalibration() const override { return installation; }
  bool manualGyroCalibrationDone() const override { return isGyroCalibrated; }
  void calibrate(CalibrationCommand event, std::span<const double> values = {}) override;

  const std::string& getIPAddress() const { return link.getIPAddress(); }
  bool dataReceived() const { return !supportedTypes.empty(); }
  // Tells the pilot where the unit's own settings are.
  void showAddressHint();

 private:
  using Payload = std::span<const std::byte>;
  enum Flow { AWAITED, RECEIVING, LOST };
  struct Channel {
    UnitRecord record;
    ISensor::WarningLevel warning = ISensor::UNRELIABLE;
    bool isCalledWrong = false;  // by the unit itself
  };

  // Each returns false for a frame that can't be read.
  bool read(const UnitFrame& frame, FusionMessage& message);
  bool readState(Payload payload);
  bool readRecord(Payload payload);
  bool readDetails(Payload payload);
  void watchFlow(bool hasHeard);

  ISensorContext& context;
  const std::function<double()> clock;
  double now, lastHeard;
  Flow flow = AWAITED;
  double fallbackSpeed = 120;

  std::array<Channel, ISensorData::TYPE_COUNT> channels;
  std::vector<ISensorData::Type> supportedTypes;
  std::string details = "Details not received yet.\n";
  unsigned calibrationVersion = 0;
  InstallationAngles installation;
  bool isGyroCalibrated = false;
  bool isRevertOwed = false;  // the link was down: the unit may still use angles that the pilot has cancelled

  char hintOwner = 0, failureOwner = 0;  // of messages beside that of the connection
  UnitLink link;
};
