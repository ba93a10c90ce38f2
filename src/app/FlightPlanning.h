#pragma once

#include "aircraft/AircraftManager.h"
#include "aircraft/dialogs/AircraftSetupWindow.h"
#include "planning/search/SearchBoxHandler.h"
#include "procedures/IProcedureListener.h"
#include "procedures/ProcedureManager.h"

class IPlanningContext;
class PanelManager;

// The pilot's aircraft and his flight plan, tied to the sensors and the panels.
class FlightPlanning : private IProcedureListener {
 public:
  explicit FlightPlanning(IPlanningContext& context);

  void requestNewProcedure(std::optional<int> element) { request = Request{element}; }
  // Carries out requestNewProcedure. Called by the frame loop, while no code of a panel or of the menu runs.
  void carryOutRequests();

  AircraftManager aircraft;
  AircraftSetupWindow aircraftSetup;
  ProcedureManager procedures;
  SearchBoxHandler searchBox;

 private:
  struct Request {
    std::optional<int> element;
  };

  void OnProcedureChanged() override;
  void OnProcedureMeshDelete() override;
  void OnProcedureMeshExchanged() override;

  IPlanningContext& context;
  PanelManager& panels;
  std::optional<Request> request;
};
