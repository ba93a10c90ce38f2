#pragma once

#include "menu/FormWindow.h"

class IProcedure;
class ProcedureManager;

// The legs of the flight plan, with an arrow at the one that is flown. A tap marks a leg, and the buttons
// fly, move or delete the marked one, which need not be the flown one.
class FlightPlanWindow : public FormWindow {
 public:
  explicit FlightPlanWindow(Menu& menu);

  void OnProcedureChanged() override;
  bool processEvent(const irr::SEvent::SGUIEvent& event) override;

 private:
  void listLegs();
  void showMark();
  void flyNext();
  bool changePlan(const irr::SEvent::SGUIEvent& event);

  ProcedureManager& plan;
  irr::gui::IGUIListBox* legs;
  const IProcedure* marked;  // may be deleted already: only compared, never dereferenced
};
