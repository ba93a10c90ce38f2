#pragma once

#include "sensors/setup/ISetupProfile.h"

class ICommonAppContext;
class SensorManager;

// A recorded flight takes the place of all sensors.
class LogFileConfig : public ISetupProfile {
 public:
  LogFileConfig(ICommonAppContext& context, SensorManager& manager) : context(context), manager(manager) {}
  std::wstring getName() const override { return L"Log File"; }
  irr::video::ITexture* getIcon() const override;
  std::wstring getDescription() const override;
  bool OnConfigChosen(IniFile* config) override;

 private:
  ICommonAppContext& context;
  SensorManager& manager;
};
