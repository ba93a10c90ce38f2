/*
 * Lays out the entries for a holding by hand, and turns them into a pattern. PlacementForm runs
 * the dialog and ends it on one of the two insert buttons, which the constructor therefore has to
 * set. The entries stay in the GUI elements until getPattern() reads them, after run() has
 * returned.
 */
#include "planning/procedures/HoldingDialog.h"

#include "core/text/Strings.h"
#include "gui/input/EditType.h"

using irr::core::recti;

HoldingDialog::HoldingDialog(IPlanningContext& context, const std::wstring& legName, double proposedCourse)
    : PlacementForm(context, "Holdings.hti") {
  addLabel(legName.c_str(), {margin, margin, compassPlace.UpperLeftCorner.X - margin, margin + 2 * rowHeight},
           irr::gui::EGUIA_UPPERLEFT);
  const int middle = width / 2, boxLeft = middle + margin / 2, boxRight = 3 * width / 4;
  addLabel(L"Holding Course [°]: ", getCell(0, margin, middle));
  // The cut is towards zero: a proposal of 359.7 shows as 359, not as 360.
  course = gui->addEditBox(std::to_wstring(int(proposedCourse)).c_str(), getCell(0, boxLeft, boxRight), true,
                           getWindow(), INT_EDIT);
  addLabel(L"Leg Length [NM]: ", getCell(1, margin, middle));
  legLength = gui->addEditBox(convertToWString(HoldingProcedure::Pattern().legLengthNM).c_str(),
                              getCell(1, boxLeft, boxRight), true, getWindow(), DOUBLE_EDIT);
  rightTurns = gui->addCheckBox(true, getCell(2, width / 5, middle), getWindow(), -1, L"Right Turns");
  leftTurns = gui->addCheckBox(false, getCell(2, boxLeft, 4 * width / 5), getWindow(), -1, L"Left Turns");

  // On a width of 1000 a unit is 99, and the buttons span 10 to 198, 208 to 396, 406 to 693, and
  // 703 to 990.
  const int unit = (width - margin) / 10;  // the long captions get more of them
  backButton = addButton(L"Back", margin, 2 * unit, "redNormal");
  helpButton = addButton(L"Help", margin + 2 * unit, 4 * unit);
  insertButton = addButton(L"Insert", margin + 4 * unit, 7 * unit, "greenNormal");
  addDirectlyButton = addButton(L"Add Directly", margin + 7 * unit, 10 * unit, "greenNormal");
}

// A cell of a grid that begins right below the instruments: there the keys on the screen don't cover the two
// edit boxes.
recti HoldingDialog::getCell(int row, int left, int right) const {
  const int pitch = rowHeight + margin / 2;
  const int top = attitudePlace.LowerRightCorner.Y + margin / 2 + row * pitch;
  return {left, top, right - margin / 2, top + rowHeight};
}

HoldingProcedure::Pattern HoldingDialog::getPattern() const {
  // One check box is enough, since handle() keeps the left one opposite to it.
  return {readNumber(course), readNumber(legLength), rightTurns->isChecked()};
}

void HoldingDialog::handle(const irr::SEvent& event) {
  const irr::gui::IGUIElement* caller = event.GUIEvent.Caller;
  if (event.GUIEvent.EventType == irr::gui::EGET_CHECKBOX_CHANGED &&
      (caller == rightTurns || caller == leftTurns)) {
    // A tap on the box that is already checked clears it. This sets it again, so that exactly one
    // of the two stays checked.
    rightTurns->setChecked(caller == rightTurns);
    leftTurns->setChecked(caller == leftTurns);
  }
  PlacementForm::handle(event);
}
