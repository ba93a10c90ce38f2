#include "sensors/setup/OneSensorConfig.h"

#include "core/Logger.h"
#include "gui/EngineHelpers.h"
#include "gui/ICommonAppContext.h"
#include "sensors/SensorManager.h"
#include "sensors/setup/SensorSetup.h"

OneSensorConfig::OneSensorConfig(ICommonAppContext& context, SensorManager& manager, Tile tile)
    : context(context), manager(manager), tile(std::move(tile)) {}

irr::video::ITexture* OneSensorConfig::getIcon() const { return getPictureTexture(context, tile.icon); }

bool OneSensorConfig::useOnly(IniFile& config, const std::string& kind,
                              const IniFile::Section& settings) const {
  const int factory = findSensorFactory(manager.getSensorFactories(), kind);
  if (factory < 0) {
    writeLog("Fatal error: SensorFactory not found.\n");
    return false;
  }
  SensorSetup setup(config, manager.getSensorFactories());
  setup.removeAll();
  setup.setAllPossibleDefaults(setup.addWithSettings(factory, settings));
  return true;
}

std::string getSensorUnitWebsite(ICommonAppContext& context) {
  return IniFile(context.getPath("data/config.ini")).get("", "sensorUnitWebsite");
}
