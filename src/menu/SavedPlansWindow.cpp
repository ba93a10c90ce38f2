/*
 * Fills a list from the names of the stored plans and acts on the row the pilot has selected.
 * Saving and deleting change the plans held by the procedure manager, then write them out and open
 * this window afresh, which is how the list gets its new rows. Loading leads on to the flight plan
 * window. Replacing and deleting are put to the pilot first.
 */
#include "menu/SavedPlansWindow.h"

#include "core/IMessages.h"
#include "core/ini/IniIterator.h"
#include "core/text/Strings.h"
#include "dialogs/EditBoxDialog.h"
#include "gui/skin/Skin.h"
#include "menu/FlightPlanWindow.h"
#include "menu/Menu.h"
#include "menu/MenuPhrases.h"
#include "planning/IPlanningContext.h"
#include "procedures/ProcedureManager.h"

// Writes the saved plans to their file. If that fails, they stay in the list, and the next save writes them
// too.
static void writePlans(Menu& menu) {
  constexpr int milliseconds = 30000;
  // The address of the manager serves as the key of the message, so a later save that succeeds
  // takes away the warning of an earlier one.
  ProcedureManager& plan = menu.getContext().getProcedureManager();
  IMessages& messages = menu.getContext().getMessages();
  if (plan.saveFlightPlans())
    messages.removeMessage(&plan);
  else
    messages.setMessage(&plan, menuPhrase(L"PLANS_NOT_SAVED"), IMessages::MC_RED, milliseconds);
  menu.open(createMenuWindow<SavedPlansWindow>);
}

SavedPlansWindow::SavedPlansWindow(Menu& menu)
    : FormWindow(menu, menuPhrase(L"SAVED_PLANS"), "savedplans"),
      plan(menu.getContext().getProcedureManager()),
      list(get<irr::gui::IGUIListBox>("plans")) {
  list->setItemHeight(menu.getContext().getRecommendedButtonHeight());
  // The ID of a button carries its style number from the skin.
  for (const auto& [id, style] : {std::pair("load", "greenNormal"), {"delete", "redNormal"}})
    getForm().getElement(id)->setID(menu.getContext().getSkin().getButtonStyle(style));
  // Sections without a name are skipped before the rows are made from `names`, so that row 2 of
  // the list is still `names[2]`.
  for (const auto section = plan.getSavedFlightPlans().createNewIterator(); section->hasSection();
       section->gotoNextSection())
    if (!section->getCurrentSection().empty()) names.push_back(section->getCurrentSection());
  for (const std::string& name : names) list->addItem(convertUtf8ToWString(name).c_str());
  SavedPlansWindow::update();
}

void SavedPlansWindow::update() {
  for (const char* id : {"load", "delete"}) getForm().getElement(id)->setEnabled(list->getSelected() >= 0);
  getForm().getElement("save")->setEnabled(plan.getProcedureCount() > 0);
}

std::optional<std::string> SavedPlansWindow::getChosenName() const {
  // The list box gives -1 when no row is selected, which mustn't be used as an index.
  return list->getSelected() >= 0 ? std::optional(names[list->getSelected()]) : std::nullopt;
}

bool SavedPlansWindow::processEvent(const irr::SEvent::SGUIEvent& event) {
  // Without a chosen row, a click on load or delete matches no branch and gives true, like an
  // event that isn't meant for this window.
  const std::optional<std::string> chosen = getChosenName();
  if (isClicked("save", event)) {
    askToSave();
  } else if (chosen && isClicked("delete", event)) {
    askToDelete(*chosen);
  } else if (chosen && isClicked("load", event)) {
    plan.retrieveFlightPlan(*chosen);
    menu.open(createMenuWindow<FlightPlanWindow>);
  } else if (isClicked("back", event)) {
    menu.open(createMenuWindow<FlightPlanWindow>);
  } else {
    return true;
  }
  return false;
}

void SavedPlansWindow::askToSave() {
  const std::optional<std::wstring> typed = startEditBoxDialog(
      &menu.getContext(), {menuPhrase(L"PLAN_NAME"), menuPhrase(L"OK"), menuPhrase(L"CANCEL"),
                           convertUtf8ToWString(getChosenName().value_or(""))});
  // An absent answer becomes an empty name, and nothing is saved under that.
  const std::string name = stripSpaces(convertWStringToUtf8String(typed.value_or(L"")));
  if (name.empty()) return;
  // The action holds the menu, the manager and a copy of the name, but not `this`, so it doesn't
  // depend on the window or on this function's variables.
  const auto save = [&menu = menu, &plan = plan, name] {
    plan.insertFlightPlan(name);
    writePlans(menu);
  };
  if (!plan.getSavedFlightPlans().isSectionAvailable(name)) return save();
  menu.ask(menuPhrase(L"REPLACE_PLAN") + L'\n' + convertUtf8ToWString(name), menuPhrase(L"REPLACE"), save);
}

void SavedPlansWindow::askToDelete(const std::string& name) {
  menu.ask(menuPhrase(L"DELETE_PLAN") + L'\n' + convertUtf8ToWString(name), menuPhrase(L"DELETE"),
           [&menu = menu, &plan = plan, name] {
             plan.getSavedFlightPlans().removeSection(name);
             writePlans(menu);
           });
}
