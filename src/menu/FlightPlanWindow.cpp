/*
 * Shows the legs of the flight plan and lets the pilot fly, reorder and delete them. The
 * ProcedureManager owns the legs; the window keeps just the address of the marked one, so that the
 * mark follows a leg when it moves. Buttons change the plan through changePlan(), after which the
 * course is calculated anew, and OnProcedureChanged() rebuilds the list and repairs the mark.
 */
#include "menu/FlightPlanWindow.h"

#include <algorithm>

#include "core/text/Strings.h"
#include "gui/EarlyTaps.h"
#include "gui/skin/Skin.h"
#include "menu/Menu.h"
#include "menu/MenuPhrases.h"
#include "menu/SavedPlansWindow.h"
#include "planning/IPlanningContext.h"
#include "procedures/ProcedureManager.h"

FlightPlanWindow::FlightPlanWindow(Menu& menu)
    : FormWindow(menu, menuPhrase(L"FLIGHT_PLAN"), "flightplan"),
      plan(menu.getContext().getProcedureManager()),
      legs(get<irr::gui::IGUIListBox>("legs")),
      marked(plan.getCurrentProcedure()) {
  legs->setItemHeight(menu.getContext().getRecommendedButtonHeight());
  for (const auto& [id, style] :
       {std::pair("fly", "greenNormal"), {"up", "upNormal"}, {"down", "downNormal"}, {"delete", "redNormal"}})
    getForm().getElement(id)->setID(menu.getContext().getSkin().getButtonStyle(style));
  for (const char* id : {"up", "down"}) getForm().getElement(id)->setName(id);  // tests find them by it
  // Fills the list for the first time. The class is named because a virtual call in a constructor
  // wouldn't reach a derived class anyway.
  FlightPlanWindow::OnProcedureChanged();
}

void FlightPlanWindow::OnProcedureChanged() {
  const auto& all = plan.getProcedures();
  // If the marked leg has been deleted, the one that has taken its place in the list is marked.
  if (!plan.contains(marked) && !all.empty()) {
    // The list still has its old selection here, so this must come before listLegs() clears it. If
    // row 2 of three legs is deleted, two remain and clamp(2, 0, 1) marks the new last leg; no
    // selection, -1, marks the first.
    marked = all[std::clamp(legs->getSelected(), 0, plan.getProcedureCount() - 1)].get();
    EarlyTaps::tell(gui, EarlyTaps::PART);  // a double tap deletes one leg
  }
  listLegs();
  showMark();
  getForm().getElement("empty")->setVisible(all.empty());
  getForm().getElement("next")->setEnabled(plan.getRemainingProcedures().size() > 1);
}

void FlightPlanWindow::listLegs() {
  const irr::video::SColor courseColour(0xFFFF50FF);  // as on the map
  legs->clear();
  for (const auto& leg : plan.getProcedures()) {
    const bool isFlown = leg.get() == plan.getCurrentProcedure();
    // The leg isn't in the list yet, hence the 1: with two rows present, the next leg gets the
    // number 3.
    const std::wstring number = std::to_wstring(legs->getItemCount() + 1) + (isFlown ? L" \u2192 " : L"  ");
    const irr::u32 row = legs->addItem((number + convertUtf8ToWString(leg->getName())).c_str());
    if (isFlown) legs->setItemOverrideColor(row, irr::gui::EGUI_LBC_TEXT, courseColour);
  }
}

// Finds the row by comparing addresses. A leg that isn't found gives row == count, which clears
// the selection and disables all four buttons; in an empty plan that is row 0. The first leg can't
// go up and the last can't go down.
void FlightPlanWindow::showMark() {
  const auto& all = plan.getProcedures();
  const int count = int(all.size()),
            row = int(std::ranges::find(all, marked, &FlightPlan::Leg::get) - all.begin());
  legs->setSelected(row < count ? row : -1);
  for (const char* id : {"fly", "delete"}) getForm().getElement(id)->setEnabled(row < count);
  getForm().getElement("up")->setEnabled(row > 0 && row < count);
  getForm().getElement("down")->setEnabled(row + 1 < count);
}

bool FlightPlanWindow::processEvent(const irr::SEvent::SGUIEvent& event) {
  if (event.Caller == legs && event.EventType == irr::gui::EGET_LISTBOX_CHANGED) {
    // Rows and legs share the same order, since listLegs() adds one row for each leg.
    if (const int row = legs->getSelected(); row >= 0) marked = plan.getProcedures()[row].get();
    showMark();
  } else if (changePlan(event)) {
    // Needed after each kind of change, since the order of the legs and the flown leg may both
    // differ now.
    plan.calculateCourseList();
  } else if (isClicked("saved", event)) {
    menu.open(createMenuWindow<SavedPlansWindow>);
  } else {
    return FormWindow::processEvent(event);
  }
  return false;
}

void FlightPlanWindow::flyNext() {
  plan.nextProcedure();
  // The mark moves along to the leg now flown. The "fly" button needs no such step, as it flies
  // the marked leg.
  marked = plan.getCurrentProcedure();
  EarlyTaps::tell(gui, EarlyTaps::PART);  // a double tap skips one leg
}

// Returns true if the event was one of the plan's buttons, whether or not the plan really differs
// afterwards. After a deletion `marked` is a stale address until OnProcedureChanged() replaces it.
bool FlightPlanWindow::changePlan(const irr::SEvent::SGUIEvent& event) {
  if (isClicked("fly", event))
    plan.setCurrentProcedure(legs->getSelected());
  else if (isClicked("next", event))
    flyNext();
  else if (isClicked("up", event))
    plan.moveProcedureBackwards(marked);
  else if (isClicked("down", event))
    plan.moveProcedureForwards(marked);
  else if (isClicked("delete", event))
    plan.deleteProcedure(marked);
  else
    return false;
  return true;
}
