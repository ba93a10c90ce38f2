/*
 * Supplies the factory for a sensor on a serial line. The Sensor class must have a usualDevice,
 * which the form proposes, and a constructor that takes the context and the settings. Create()
 * uses the settings loaded last.
 */
#pragma once

#include "devices/DeviceSensorFactory.h"
#include "devices/serial/SerialSensor.h"

template <class Sensor>
class SerialSensorFactory : public DeviceSensorFactory<Sensor> {
 public:
  explicit SerialSensorFactory(ICommonAppContext& context) : context(context) {}

  void loadSetupFromIni(IniFile* config, const std::string& section) override {
    settings = SerialSettings::read(*config, section);
  }
  bool setup(IniFile* config, const std::string& section) override {
    return SerialSettings::edit(context, config, section, Sensor::usualDevice);
  }
  std::unique_ptr<ISensor> Create() override { return std::make_unique<Sensor>(context, settings); }

 private:
  ICommonAppContext& context;
  SerialSettings settings;
};
