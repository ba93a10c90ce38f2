/*
 * Ends a procedure's dialog with the place for the new leg. The placement stays NOWHERE until one
 * of the two insert buttons is clicked and findFault() has nothing to object, so going back
 * returns NOWHERE.
 */
#include "planning/procedures/PlacementForm.h"

#include "core/text/Strings.h"
#include "gui/EventChecks.h"
#include "gui/input/EditType.h"
#include "gui/windows/MessageBox.h"

IProcedureFactory::Placement PlacementForm::run() {
  wait();
  return placement;
}

void PlacementForm::useButtons(const char* back, const char* help, const char* insert, const char* add) {
  backButton = setStyle(get(back), "redNormal");
  helpButton = get(help);
  insertButton = setStyle(get(insert), "greenNormal");
  addDirectlyButton = setStyle(get(add), "greenNormal");
}

void PlacementForm::handle(const irr::SEvent& event) {
  const bool isInserted = isClickOn(insertButton, event);
  if (!isInserted && !isClickOn(addDirectlyButton, event)) return;
  if (const std::wstring fault = findFault(); !fault.empty()) {
    new MessageBox(context.getIrrlichtDevice(), fault);
    return;
  }
  placement = isInserted ? IProcedureFactory::SHORTEST : IProcedureFactory::AFTER_CURRENT;
  close();
}

double PlacementForm::readNumber(const irr::gui::IGUIElement* box) {
  // The box's id says which kind of number it was made for; with any id but INT_EDIT, decimals
  // count.
  return box->getID() == INT_EDIT ? convertWStringTo<int>(box->getText())
                                  : convertWStringTo<double>(box->getText());
}
