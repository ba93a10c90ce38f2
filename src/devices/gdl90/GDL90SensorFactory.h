/*
 * Keeps a GDL90 receiver's settings until the sensor is built. Create() passes on what
 * loadSetupFromIni() stored last; setup() edits the section alone, so its changes count only after
 * another load.
 */
#pragma once

#include "devices/DeviceSensorFactory.h"
#include "devices/gdl90/GDL90Sensor.h"

class GDL90SensorFactory : public DeviceSensorFactory<GDL90Sensor> {
 public:
  explicit GDL90SensorFactory(IPanelContext& context) : context(context) {}

  void loadSetupFromIni(IniFile* config, const std::string& section) override;
  bool setup(IniFile* config, const std::string& section) override;
  std::unique_ptr<ISensor> Create() override {
    return std::make_unique<GDL90Sensor>(context, source, flavor);
  }

 private:
  IPanelContext& context;
  GDL90Sensor::Source source;
  GDL90Flavor flavor = GDL90Flavor::GENERIC;
};
