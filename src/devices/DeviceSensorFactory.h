#pragma once

#include "sensors/NoSetupGUISensorFactory.h"

// The base of the factories of device sensors. The sensor's class tells the kind's name and types. A kind
// with settings overrides how they are loaded and edited.
template <class Sensor>
class DeviceSensorFactory : public NoSetupGUISensorFactory {
 protected:
  DeviceSensorFactory()
      : NoSetupGUISensorFactory({std::begin(Sensor::supportedTypes), std::end(Sensor::supportedTypes)},
                                Sensor::kindName) {}
};

// The factory of a kind without settings.
template <class Sensor, class SensorContext>
class PlainSensorFactory : public DeviceSensorFactory<Sensor> {
 public:
  explicit PlainSensorFactory(SensorContext& context) : context(context) {}
  std::unique_ptr<ISensor> Create() override { return std::make_unique<Sensor>(context); }

 private:
  SensorContext& context;
};
