#pragma once

#include "core/ini/IniFile.h"
#include "sensors/NoSetupGUISensorFactory.h"
#include "sensors/SensorManager.h"
#include "sensors/data/SensorDataTypes.h"
#include "support/Sensors.h"

// Makes a test sensor the manager's only one, and the default one of every type.
inline TestSensor& loadTestSensor(SensorManager& manager) {
  class Factory : public NoSetupGUISensorFactory {
   public:
    Factory() : NoSetupGUISensorFactory(getAllSensorDataTypes(), "Test") {}
    std::unique_ptr<ISensor> Create() override { return std::make_unique<TestSensor>(); }
  };
  manager.addSensorFactory(std::make_unique<Factory>());
  IniFile config;
  config.setFromString("SensorCount = 2\nenableTrafficWarnings = 1\ntrafficWarningAlitude = 10000\n");
  config.set("S1", "FactoryIndex", std::to_string(manager.getSensorFactories().size() - 1));
  manager.setAllPossibleDefaults(&config, 1);
  manager.loadSensorSettingsFromIni(&config);
  return static_cast<TestSensor&>(*manager.getSensorInterface(1));
}

// A sensor manager with one test sensor.
class OneSensor {
 public:
  TestSensor& get() { return sensor; }

  TestSensorContext context;
  SensorManager manager{&context};

 private:
  TestSensor& sensor = loadTestSensor(manager);
};
