#pragma once

#include <memory>

#include "chart/IChartProvider.h"
#include "sensors/ISensorContext.h"

class AircraftManager;
class FISDataManager;
class IMenuBar;
class PanelManager;
class ProcedureManager;
class SensorManager;

// What panels need of the application.
class IPanelContext : public ISensorContext, public IChartProvider {
 public:
  virtual SensorManager& getSensorManager() = 0;
  virtual PanelManager& getPanelManager() = 0;
  virtual AircraftManager& getAircraftManager() = 0;
  virtual ProcedureManager& getProcedureManager() = 0;
  virtual FISDataManager& getWeather() = 0;
  // The menu bar stands above the panels: each layout gets a new one from here.
  virtual std::unique_ptr<IMenuBar> createMenuBar(bool colouredButtons) = 0;
  // The panels have been made anew, and know nothing of the pilot's preferences yet.
  virtual void OnLayoutLoaded() {}
  // Ends the program at the next frame.
  virtual void setShallExit(bool exit) = 0;
};
