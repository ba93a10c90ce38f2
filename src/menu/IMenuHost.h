#pragma once

class UpdateManager;

// What only the menu asks of the application.
class IMenuHost {
 public:
  virtual ~IMenuHost() = default;

  // Applies the stored configuration to all that runs, at the start of the next frame: the menu itself is
  // built anew by it.
  virtual void requestSettingsReload(bool askForSensors) = 0;
  // In place of the stored one. False when that fails.
  virtual bool writeStandardConfig() = 0;
  virtual void OnLanguageChanged() = 0;
  // That window outlives the menu.
  virtual void showAircraftSetup() = 0;
  virtual UpdateManager& getUpdateManager() = 0;
};
