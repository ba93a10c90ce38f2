#pragma once

#include "planning/procedures/PlacementForm.h"
#include "procedures/ChartQueries.h"
#include "procedures/kinds/InterceptProcedure.h"

// Asks which airway or radial of a fix is to be joined, in which direction, and at what angle.
class InterceptDialog : public PlacementForm {
 public:
  InterceptDialog(IPlanningContext& context, const std::string& fix, std::vector<ConnectedAirway> airways);

  // The pilot's choice. Call this only after he has accepted.
  InterceptProcedure::Line getLine() const;

 private:
  bool isChecked(const char* id) const { return get<irr::gui::IGUICheckBox>(id)->isChecked(); }
  double getAngle() const { return readNumber(get(isChecked("cairway") ? "eawyintoff" : "eradintoff")); }
  std::wstring findFault() const override;

  std::vector<ConnectedAirway> airways;  // row by row
  irr::gui::IGUIListBox* list;
};
