#pragma once

#include "aircraft/AircraftManager.h"
#include "aircraft/dialogs/AircraftSetupWindow.h"
#include "planning/search/SearchBoxHandler.h"
#include "procedures/IProcedureListener.h"
#include "procedures/ProcedureManager.h"

class IPanelContext;
class PanelManager;

// The pilot's aircraft and his flight plan, tied to the sensors and the panels.
class FlightPlanning : private IProcedureListener {
 public:
  explicit FlightPlanning(IPanelContext& context);

  AircraftManager aircraft;
  AircraftSetupWindow aircraftSetup;
  ProcedureManager procedures;
  SearchBoxHandler searchBox;

 private:
  void OnProcedureChanged() override;
  void OnProcedureNodesDelete() override;
  void OnProcedureMeshExchanged() override;

  PanelManager& panels;
};
