#include "sensors/setup/LogFileConfig.h"

#include "core/Logger.h"
#include "gui/EngineHelpers.h"
#include "sensors/SensorManager.h"
#include "sensors/setup/SensorSetup.h"

irr::video::ITexture* LogFileConfig::getIcon() const { return getPictureTexture(context, "media/file.png"); }

std::wstring LogFileConfig::getDescription() const {
  return L"A log file is a flight that you have recorded: Velmora plays it again, as if you were in the air. "
         L"To record a flight, tap the gear and \"Record and forward\".";
}

bool LogFileConfig::OnConfigChosen(IniFile* config) {
  const SensorFactories& factories = manager.getSensorFactories();
  const int logFile = findSensorFactory(factories, "LogFile");
  if (logFile < 0) {
    writeLog("Fatal error: SensorFactory not found.\n");
    return false;
  }
  return SensorSetup(*config, factories).useOnly(logFile);
}
