#pragma once

#include "sensors/setup/OneSensorConfig.h"

// Asks the pilot which flight simulator he uses.
class FlightSimulatorConfig : public OneSensorConfig {
 public:
  FlightSimulatorConfig(ICommonAppContext& context, SensorManager& manager);
  bool OnConfigChosen(IniFile* config) override;
};
