#pragma once

#include "planning/procedures/PlacementForm.h"
#include "procedures/kinds/HoldingProcedure.h"

// Asks for a holding's inbound course, the length of its legs, and its side.
class HoldingDialog : public PlacementForm {
 public:
  HoldingDialog(IPlanningContext& context, const std::wstring& legName, double proposedCourse);

  HoldingProcedure::Pattern getPattern() const;

 private:
  irr::core::recti getCell(int row, int left, int right) const;
  void handle(const irr::SEvent& event) override;

  irr::gui::IGUIEditBox *course, *legLength;
  irr::gui::IGUICheckBox *rightTurns, *leftTurns;
};
