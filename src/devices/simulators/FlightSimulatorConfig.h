#pragma once

#include "sensors/setup/OneSensorConfig.h"

// Asks which of the simulators it shall be.
class FlightSimulatorConfig : public OneSensorConfig {
 public:
  FlightSimulatorConfig(ICommonAppContext& context, SensorManager& manager);
  bool OnConfigChosen(IniFile* config) override;
};
