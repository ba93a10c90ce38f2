/*
 * Presents the autopilot in the sensor setup with a name, a picture and a text, and puts it into
 * the configuration when chosen.
 */
#pragma once

#include "devices/autopilot/VuzAzaSensor.h"
#include "sensors/setup/OneSensorConfig.h"

class VuzAzaConfig : public OneSensorConfig {
 public:
  VuzAzaConfig(ICommonAppContext& context, SensorManager& manager)
      : OneSensorConfig(context, manager,
                        {L"Vuzaza Autopilot + Sensors", "media/vuzazaIcon.png",
                         L"A Vuzaza autopilot flies the flight plan and the procedures that you set up in "
                         L"Velmora, and gives it position and attitude. \"A/P\" in the menu switches the "
                         L"steering off and on."}) {}
  /* The factory is built with the same constant, so the setting and the factory agree on the name. */
  bool OnConfigChosen(IniFile* config) override { return useOnly(*config, VuzAzaSensor::kindName); }
};
