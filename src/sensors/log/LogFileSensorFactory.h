/*
 * Offers recordings as a kind of sensor, and keeps the chosen path and warning level from loading
 * the configuration until the sensor is created.
 */
#pragma once

#include <string>

#include "sensors/ISensorFactory.h"
#include "sensors/data/SensorDataTypes.h"

class ISensorContext;
class SensorManager;

class LogFileSensorFactory : public ISensorFactory {
 public:
  LogFileSensorFactory(SensorManager* manager, ISensorContext& context)
      : manager(manager), context(context) {}

  void loadSetupFromIni(IniFile* config, const std::string& section) override;
  // Lets the pilot choose one of the recordings.
  bool setup(IniFile* config, const std::string& section) override;
  // Warns the pilot that he won't see his own flight.
  std::unique_ptr<ISensor> Create() override;
  std::string getName() const override { return "LogFile"; }
  // Claims all types, since what a recording holds isn't known before it is opened; during the
  // replay, the sensor's own `isDataTypeSupported` tells.
  std::vector<ISensorData::Type> getSupportedDataTypes() const override { return getAllSensorDataTypes(); }
  bool isDataTypeSupported(ISensorData::Type type) const override { return isSensorDataType(type); }

 private:
  SensorManager* const manager;
  ISensorContext& context;
  std::string path;
  ISensor::WarningLevel level = ISensor::WRONG;
};
