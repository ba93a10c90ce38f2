#pragma once

class UpdateManager;

// What the menu, and only the menu, needs of the application.
class IMenuHost {
 public:
  virtual ~IMenuHost() = default;

  // Asks for the stored configuration to be applied to the whole program at the start of the next frame. That
  // also replaces the menu.
  virtual void requestSettingsReload(bool askForSensors) = 0;
  // Replaces the stored configuration by the standard one. False when it can't be saved.
  virtual bool writeStandardConfig() = 0;
  virtual void OnLanguageChanged() = 0;
  // Opens the aircraft's window, which stays open when the menu is deleted.
  virtual void showAircraftSetup() = 0;
  virtual UpdateManager& getUpdateManager() = 0;
};
