#pragma once

#include "planning/IPlanningContext.h"
#include "planning/procedures/ProcedureForm.h"
#include "procedures/IProcedureFactory.h"

// The dialog of one kind of procedure. It ends with the place in the flight plan where the pilot wants the
// new leg.
class PlacementForm : protected ProcedureForm {
 public:
  // Waits for the pilot. Returns NOWHERE when he goes back, and when the screen turns.
  IProcedureFactory::Placement run();

 protected:
  using ProcedureForm::ProcedureForm;

  // Takes the four buttons from the layout by their ids.
  void useButtons(const char* back, const char* help, const char* insert, const char* add);
  // What is wrong with the pilot's entries; empty when nothing is.
  virtual std::wstring findFault() const { return {}; }
  void handle(const irr::SEvent& event) override;
  // The number with which the box's text begins, or 0.
  static double readNumber(const irr::gui::IGUIElement* box);

  irr::gui::IGUIElement *insertButton = nullptr, *addDirectlyButton = nullptr;

 private:
  IProcedureFactory::Placement placement = IProcedureFactory::NOWHERE;
};
