#pragma once

#include "sensors/setup/ISetupProfile.h"

class SensorManager;

// All sensors set up by hand.
class CustomConfig : public ISetupProfile {
 public:
  explicit CustomConfig(SensorManager& manager) : manager(manager) {}
  std::wstring getName() const override { return L"Custom"; }
  std::wstring getDescription() const override;
  bool OnConfigChosen(IniFile* config) override;

 private:
  SensorManager& manager;
};
