#include "sensors/setup/CustomConfig.h"

#include "sensors/SensorManager.h"

std::wstring CustomConfig::getDescription() const {
  return L"Select the \"Custom\" configuration in case you need a more sophisticated sensor configuration, "
         L"e.g. combinations of multiple sensor data sources, etc..).";
}

bool CustomConfig::OnConfigChosen(IniFile* config) { return manager.selectSensorSettings(config); }
