#pragma once

#include "menu/FormWindow.h"

class ProcedureManager;

// The legs of the flight plan, with the current one marked. The pilot chooses which he flies, moves it and
// deletes it.
class FlightPlanWindow : public FormWindow {
 public:
  explicit FlightPlanWindow(Menu& menu);

  void OnProcedureChanged() override;
  bool processEvent(const irr::SEvent::SGUIEvent& event) override;

 private:
  bool changePlan(const irr::SEvent::SGUIEvent& event);

  ProcedureManager& plan;
  irr::gui::IGUIListBox* legs;
};
