/*
 * Builds a form by hand for the four general settings, and hands back what the pilot typed. The
 * constructor fills the edit boxes from the settings it is given; run() waits until the window
 * closes, then reads them anew. Only a click on the finish button sets isFinished, so going back
 * yields nothing.
 */
#include "planning/procedures/GeneralSettingsDialog.h"

#include "core/text/Strings.h"
#include "gui/EventChecks.h"
#include "gui/input/EditType.h"

using irr::core::recti;

GeneralSettingsDialog::GeneralSettingsDialog(IPlanningContext& context, const GeneralSettings& settings)
    : ProcedureForm(context, "GeneralProcedureSettings.hti") {
  addLabel(L"General Settings (default values should be applicable for the most cases): ",
           getCell(0, 0, width - margin), irr::gui::EGUIA_CENTER);
  addLabel(L"Target turn rate [°/s]:", getCell(1, 0, width / 4));
  addBox(TURN_RATE, settings.turnRate, getCell(1, width / 4, width / 2 - margin));
  addLabel(L"approx. GS [Kts]:", getCell(2, 0, width / 4));
  addBox(GROUND_SPEED, settings.groundSpeedKnots, getCell(2, width / 4, width / 2 - margin));
  addLabel(L"Tolerances: ", getCell(3, 0, width / 4), irr::gui::EGUIA_UPPERLEFT);
  addLabel(L"Pos. [feet]:", getCell(4, 0, width / 6));
  addBox(POSITION_TOLERANCE, settings.positionToleranceFeet, getCell(4, width / 6, width / 3));
  addLabel(L"Alt. [feet]:", getCell(4, width / 3, width / 2));
  addBox(ALTITUDE_TOLERANCE, settings.altitudeToleranceFeet, getCell(4, width / 2, 2 * width / 3));
  backButton = addButton(L"Back", width / 7, 2 * width / 7, "redNormal");
  helpButton = addButton(L"Help", 3 * width / 7, 4 * width / 7);
  finishButton = addButton(L"Finish", 5 * width / 7, 6 * width / 7, "greenNormal");
}

// A cell of a grid whose rows begin below the instruments.
recti GeneralSettingsDialog::getCell(int row, int left, int right) const {
  // Rows repeat every rowHeight + margin pixels: with rows 40 high, row 2 begins 100 below the
  // horizon. The margin is added on the left only, so cells that share an edge still lie 10 apart.
  const int top = attitudePlace.LowerRightCorner.Y + row * (rowHeight + margin);
  return {left + margin, top, right, top + rowHeight};
}

void GeneralSettingsDialog::addBox(Field field, double value, const recti& place) {
  boxes[field] = gui->addEditBox(convertToWString(value).c_str(), place, true, getWindow(),
                                 field == TURN_RATE ? DOUBLE_EDIT : INT_EDIT);
}

std::optional<GeneralSettings> GeneralSettingsDialog::run() {
  wait();
  if (!isFinished) return std::nullopt;
  // close() only hides the window, so the boxes can still be read here.
  const auto read = [this](Field field) { return convertWStringTo<int>(boxes[field]->getText()); };
  // The order must be that of the members of GeneralSettings: two swapped integers would still
  // compile.
  return GeneralSettings{convertWStringTo<double>(boxes[TURN_RATE]->getText()), read(GROUND_SPEED),
                         read(POSITION_TOLERANCE), read(ALTITUDE_TOLERANCE)};
}

void GeneralSettingsDialog::handle(const irr::SEvent& event) {
  isFinished = isClickOn(finishButton, event);
  if (isFinished) close();
}
