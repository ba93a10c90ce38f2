#pragma once

#include "core/ini/IniFile.h"
#include "sensors/setup/ISetupProfile.h"

class ICommonAppContext;
class SensorManager;

// The base of profiles that put one sensor with fixed settings in the place of all others.
class OneSensorConfig : public ISetupProfile {
 public:
  struct Tile {
    std::wstring name;
    std::string icon;  // such as "media/file.png"
    std::wstring description;
  };

  std::wstring getName() const override { return tile.name; }
  irr::video::ITexture* getIcon() const override;
  std::wstring getDescription() const override { return tile.description; }

 protected:
  OneSensorConfig(ICommonAppContext& context, SensorManager& manager, Tile tile);
  // Makes the kind of sensor of that name the only one, with these settings, and the source of all data that
  // it supplies. False, and nothing is written, when there is no such kind.
  bool useOnly(IniFile& config, const std::string& kind, const IniFile::Section& settings = {}) const;

  ICommonAppContext& context;
  SensorManager& manager;

 private:
  const Tile tile;
};

// The product page of the sensor unit, from the key "sensorUnitWebsite" of the configuration. While it is
// empty, nobody offers to open it.
std::string getSensorUnitWebsite(ICommonAppContext& context);
