#pragma once

#include "ahrs/IMUSettings.h"
#include "ahrs/ISensorFusion.h"
#include "ahrs/unit/RadioClient.h"

class IPanelContext;
class SensorManager;

// The attitude sensor. Its data come from one fusion, which runs on this computer or in the sensor unit, and
// from the unit's radios. While there is no fusion, the pilot is asked which one to use; his answer lasts as
// long as the sensor.
class AttitudeSensor : public ISensor {
 public:
  static constexpr const char* kindName = "Official SensorFusion";

  AttitudeSensor(IPanelContext& context, const IMUSettings& settings, const UnitAddress& unit);
  ~AttitudeSensor() override;

  std::string getName() const override { return kindName; }
  bool Update() override;
  // Looks for the sensor unit, has the pilot choose a fusion, and offers to calibrate the gyro.
  void carryOutRequests() override;
  bool wasUpdated(ISensorData::Type) const override { return true; }
  // The fusion's record, or else a radio's.
  ISensorData* getData(ISensorData::Type type) override;
  // These two name only what the fusion supplies, not the radios' types.
  bool isDataTypeSupported(ISensorData::Type type) const override;
  std::vector<ISensorData::Type> getSupportedDataTypes() const override;
  bool hasFailed(ISensorData::Type type) const override;
  std::string getSensorDetails() const override { return fusion ? fusion->getSensorDetails() : "n/A"; }

  void OnSetup() override { isInSetup = true; }
  void OnSetupExit() override { isInSetup = false; }
  bool OnCalibrate() override;

 private:
  WarningLevel getLevel(ISensorData::Type type) const override;
  ISensorData* getRadioData(ISensorData::Type type) const;
  void show(const FusionMessage& message);
  void useInternalSensors(IMUSettings::ConfigMode mode, double fallbackKnots, bool asksForReceiver);
  bool useUnit(double fallbackKnots);
  void chooseFusion();
  void offerCalibration();

  IPanelContext& context;
  SensorManager& manager;
  const IMUSettings settings;
  const UnitAddress unit;
  RadioClient radios;
  std::unique_ptr<ISensorFusion> fusion;  // null until it is chosen; never replaced after that

  bool shallTryUnit, isInSetup = false;
  enum { NO_OFFER, OFFER_WITH_FIRST_DATA, OFFER_NOW } calibrationOffer = NO_OFFER;
  char passingMessageOwner = 0;
};
