#include "menu/FlightPlanWindow.h"

#include "core/text/Strings.h"
#include "gui/skin/Skin.h"
#include "menu/Menu.h"
#include "menu/MenuPhrases.h"
#include "menu/SavedPlansWindow.h"
#include "planning/IPlanningContext.h"
#include "procedures/ProcedureManager.h"

FlightPlanWindow::FlightPlanWindow(Menu& menu)
    : FormWindow(menu, menuPhrase(L"FLIGHT_PLAN"), "flightplan"),
      plan(menu.getContext().getProcedureManager()),
      legs(get<irr::gui::IGUIListBox>("legs")) {
  legs->setItemHeight(menu.getContext().getRecommendedButtonHeight());
  for (const auto& [id, style] :
       {std::pair("up", "upNormal"), {"down", "downNormal"}, {"delete", "redNormal"}})
    getForm().getElement(id)->setID(menu.getContext().getSkin().getButtonStyle(style));
  for (const char* id : {"up", "down"}) getForm().getElement(id)->setName(id);  // they have no caption
  FlightPlanWindow::OnProcedureChanged();
}

void FlightPlanWindow::OnProcedureChanged() {
  const int current = plan.getCurrentIndex().value_or(-1), count = plan.getProcedureCount();
  legs->clear();
  for (const auto& leg : plan.getProcedures())
    legs->addItem(
        (std::to_wstring(legs->getItemCount() + 1) + L"  " + convertUtf8ToWString(leg->getName())).c_str());
  legs->setSelected(current);
  for (const char* id : {"previous", "up"}) getForm().getElement(id)->setEnabled(current > 0);
  for (const char* id : {"next", "down"}) getForm().getElement(id)->setEnabled(current + 1 < count);
  getForm().getElement("delete")->setEnabled(count > 0);
}

bool FlightPlanWindow::processEvent(const irr::SEvent::SGUIEvent& event) {
  if (changePlan(event))
    plan.calculateCourseList();
  else if (isClicked("saved", event))
    menu.open(createMenuWindow<SavedPlansWindow>);
  else
    return FormWindow::processEvent(event);
  return false;
}

bool FlightPlanWindow::changePlan(const irr::SEvent::SGUIEvent& event) {
  const bool isRowTapped = event.Caller == legs && event.EventType == irr::gui::EGET_LISTBOX_CHANGED;
  if (isRowTapped && legs->getSelected() < 0)
    OnProcedureChanged();  // a tap below the last row takes the mark away
  if (isRowTapped && legs->getSelected() != plan.getCurrentIndex())
    plan.setCurrentProcedure(legs->getSelected());
  else if (isClicked("previous", event))
    plan.previousProcedure();
  else if (isClicked("next", event))
    plan.nextProcedure();
  else if (isClicked("up", event))
    plan.moveCurrentProcedureBackwards();
  else if (isClicked("down", event))
    plan.moveCurrentProcedureForwards();
  else if (isClicked("delete", event))
    plan.deleteCurrentProcedure();
  else
    return false;
  return true;
}
