/*
 * Shows the check lists of an aircraft and carries out what the pilot wants done with them. render
 * makes the view and keeps it up to date, and processEvent sends clicks on the buttons to add,
 * edit or askToRemove and leaves other events to the view. Removing takes two events: askToRemove
 * opens a question, and only its "yes" leads to remove. Changes are made to the aircraft in memory
 * and then saved, with a notice if that fails.
 */
#include "infopanels/checklists/CheckListPanel.h"

#include "aircraft/AircraftManager.h"
#include "aircraft/dialogs/CheckListEditor.h"
#include "gui/EventChecks.h"
#include "gui/skin/Skin.h"
#include "gui/windows/MessageBox.h"
#include "panels/IPanelContext.h"

void CheckListPanel::render(irr::core::recti viewport) {
  context.getIrrlichtDevice()->getVideoDriver()->draw2DRectangle(context.getSkin().getColor("bg"), viewport);
  // A view is laid out for one place, so another viewport needs a new one, which starts without
  // the pilot's earlier choices.
  if (!view || view->getPlace() != viewport) view.emplace(context, viewport);
  view->update();
  view->setVisible(true);
}

void CheckListPanel::OnHideGUI() {
  if (view) view->setVisible(false);
  // The question hangs on the root element, not on the view, so hiding the view doesn't hide it.
  question.reset();
}

bool CheckListPanel::processEvent(const irr::SEvent& event) {
  if (!view || event.EventType != irr::EET_GUI_EVENT) return true;
  // Only "yes" is acted on. A "no" has already closed the box, and the view passes over it.
  const bool isAnswer = question && event.GUIEvent.Caller == question->get();
  if (isAnswer && event.GUIEvent.EventType == irr::gui::EGET_MESSAGEBOX_YES)
    remove();
  else if (isClickOn(view->newButton, event))
    add();
  else if (isClickOn(view->editButton, event))
    edit();
  else if (isClickOn(view->removeButton, event))
    askToRemove();
  else if (isClickOn(view->helpButton, event))
    context.showManual("Checklists.hti");
  else
    view->processEvent(event.GUIEvent);
  return true;
}

void CheckListPanel::add() {
  const std::optional<CheckList> list = CheckListEditor(&context, {}).run();
  Aircraft* aircraft = view->getAircraft();
  // The list is created only now, so an editor that returns nothing leaves no empty list behind.
  if (!list || !aircraft) return;
  const int index = aircraft->createCheckList();
  *aircraft->getCheckList(index) = *list;
  save(index);
}

void CheckListPanel::edit() {
  Aircraft* aircraft = view->getAircraft();
  if (aircraft && editCheckList(&context, *aircraft, view->getCheckListIndex()))
    save(view->getCheckListIndex());
}

void CheckListPanel::askToRemove() {
  constexpr float shareOfScreen = 0.75f;
  irr::IrrlichtDevice* device = context.getIrrlichtDevice();
  question.emplace(device->getGUIEnvironment(),
                   new MessageBox(device, L"Do you really want to delete the selected Checklist?",
                                  shareOfScreen, shareOfScreen, L"Yes", L"No"));
}

// A check list stays on the screen when the file can't be saved, because it would be back at the next start.
void CheckListPanel::remove() {
  question.reset();
  if (!view->getCheckList()) return;
  std::vector<CheckList>& lists = view->getAircraft()->checkLists;
  // A whole copy brings the list back at its old index if saving fails. The view needs no update
  // then, since its rows still show the old state.
  const std::vector<CheckList> before = lists;
  view->getAircraft()->removeCheckList(view->getCheckListIndex());
  if (context.getAircraftManager().saveAircraft()) return view->showLists(0);
  lists = before;
  new MessageBox(context.getIrrlichtDevice(),
                 L"The check list can't be deleted: the aircraft's file can't be saved.");
}

// What the pilot has typed stays on the screen even when it can't be saved.
void CheckListPanel::save(int indexToMark) {
  // The rows come from the aircraft in memory, so they don't depend on whether the saving below
  // succeeds.
  view->showLists(indexToMark);
  if (!context.getAircraftManager().saveAircraft())
    new MessageBox(context.getIrrlichtDevice(),
                   L"The check list can't be saved. It is lost when Velmora ends.");
}
