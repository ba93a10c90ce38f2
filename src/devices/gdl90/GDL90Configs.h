// The setup profiles of the GDL90 receivers.
#pragma once

#include "sensors/setup/OneSensorConfig.h"

// Serves both as the generic profile, through its public constructor, and as the base of the
// device profiles, which pass their own values to the protected one.
class GDL90Config : public OneSensorConfig {
 public:
  GDL90Config(ICommonAppContext& context, SensorManager& manager);
  bool OnConfigChosen(IniFile* config) override;

 protected:
  GDL90Config(ICommonAppContext& context, SensorManager& manager, Tile tile, std::string flavor,
              int port = 4000);

 private:
  const std::string flavor;
  // Fixed for the life of the profile; 4000 unless the constructor is given another.
  const int port;
};

class TalosConfig : public GDL90Config {
 public:
  TalosConfig(ICommonAppContext& context, SensorManager& manager);
};

class LevilConfig : public GDL90Config {
 public:
  LevilConfig(ICommonAppContext& context, SensorManager& manager);
};

class PilotAwareConfig : public GDL90Config {
 public:
  PilotAwareConfig(ICommonAppContext& context, SensorManager& manager);
};
