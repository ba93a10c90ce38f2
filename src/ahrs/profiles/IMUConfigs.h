// The setup profiles that use the attitude sensor.
#pragma once

#include "ahrs/IMUSettings.h"
#include "ahrs/unit/UnitAddress.h"
#include "sensors/setup/OneSensorConfig.h"

class ISensorContext;

class IMUConfig : public OneSensorConfig {
 protected:
  IMUConfig(ISensorContext& context, SensorManager& manager, Tile tile);
  // Makes the attitude sensor the only one, in that mode and with the usual tuning.
  bool useAttitudeSensor(IniFile& config, IMUSettings::ConfigMode mode) const;
  // Asks whether this computer's motion sensors shall be used too. Nothing when the pilot cancels, or is told
  // that they are missing.
  std::optional<bool> askForAttitude(const std::wstring& title, const std::wstring& with,
                                     const std::wstring& without) const;

  ISensorContext& application;
};

class InternalSensorConfig : public IMUConfig {
 public:
  InternalSensorConfig(ISensorContext& context, SensorManager& manager);
  bool OnConfigChosen(IniFile* config) override;
};

class InternalGNSSConfig : public IMUConfig {
 public:
  InternalGNSSConfig(ISensorContext& context, SensorManager& manager);
  bool OnConfigChosen(IniFile* config) override;
};

// The sensor unit. The setup only changes when the unit answers.
class QuorixGyroluxConfig : public IMUConfig {
 public:
  QuorixGyroluxConfig(ISensorContext& context, SensorManager& manager, UnitAddress unit = {});
  bool hasWebsite() const override { return !getWebsiteURL().empty(); }
  std::string getWebsiteURL() const override { return getSensorUnitWebsite(context); }
  bool OnConfigChosen(IniFile* config) override;

 private:
  const UnitAddress unit;
};

// This computer's sensors, and a second sensor of the named kind for traffic and weather.
class GDL90WeatherTrafficConfig : public IMUConfig {
 public:
  GDL90WeatherTrafficConfig(ISensorContext& context, SensorManager& manager, std::string receiverKind);
  bool OnConfigChosen(IniFile* config) override;

 private:
  const std::string receiverKind;
};

// Has no tile while this system has no Bluetooth.
class ExternalGPSConfig : public IMUConfig {
 public:
  ExternalGPSConfig(ISensorContext& context, SensorManager& manager);
  bool OnConfigChosen(IniFile* config) override;
};
