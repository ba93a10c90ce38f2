#pragma once

#include "gui/ICommonAppContext.h"

class IMessages;
namespace units {
class UnitConverter;
}

// What sensors need of the application.
class ISensorContext : public ICommonAppContext {
 public:
  virtual IMessages& getMessages() = 0;
  virtual units::UnitConverter& getUnitConverter() = 0;
  // Tells the menu that the sensors were loaded anew.
  virtual void OnSensorChanged() = 0;
  // Opens the controls of the replay.
  virtual void showPlaybackGUI() = 0;
};
