/*
 * Offers the position simulation as a ready-made configuration with a title, an icon and an
 * explanation.
 */
#pragma once

#include "devices/position/PositionSimulationSensor.h"
#include "sensors/setup/OneSensorConfig.h"

class PositionSimulatorConfig : public OneSensorConfig {
 public:
  PositionSimulatorConfig(ICommonAppContext& context, SensorManager& manager)
      : OneSensorConfig(context, manager,
                        {L"Flight Planning Mode\n(Position Simulation)", "media/posSimIcon.png",
                         L"In Flight Planning / Position Simulation Mode you can choose a location (e.g. "
                         L"airport, navaid, "
                         L"...).\nThe position of this location is used for a simulated position.\nThis can "
                         L"be used to set "
                         L"the home airport as start location for flight planning."}) {}
  /* The name comes from the sensor's own constant, so that the configuration keeps naming the
     right kind if the text changes. The result of useOnly() goes back to the caller unaltered. */
  bool OnConfigChosen(IniFile* config) override {
    return useOnly(*config, PositionSimulationSensor::kindName);
  }
};
