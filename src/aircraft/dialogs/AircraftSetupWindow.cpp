/*
 * Runs the window that lists the aircraft, and turns its events into calls of the manager.
 * Choosing, adding, editing and deleting change the manager at once and set hasChanges; only OK
 * writes the file, while Cancel has the manager read it again. While a message box is open, its
 * answer is awaited before the window's own buttons count. When the screen's size changes, an open
 * window is built anew from the manager, so changes not yet saved survive.
 */
#include "aircraft/dialogs/AircraftSetupWindow.h"

#include <utility>

#include "aircraft/AircraftManager.h"
#include "aircraft/dialogs/AircraftPhrases.h"
#include "aircraft/dialogs/EditAircraft.h"
#include "core/text/Strings.h"
#include "gui/EarlyTaps.h"
#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/ICommonAppContext.h"
#include "gui/skin/Skin.h"
#include "gui/windows/ComboBoxList.h"
#include "gui/windows/MessageBox.h"
#include "gui/windows/PlainWindow.h"

using irr::core::recti;
using namespace irr::gui;

AircraftSetupWindow::AircraftSetupWindow(ICommonAppContext* context, AircraftManager& manager,
                                         std::function<void()> onSettled)
    : context(context),
      gui(context->getIrrlichtDevice()->getGUIEnvironment()),
      manager(manager),
      onSettled(std::move(onSettled)),
      resizeCallback(context->addResizeCallback([this] {
        // The callback outlives each single window, so it must check that one is open. It holds
        // `this`, which is why the destructor has to remove it.
        if (window) build();
      })) {}

AircraftSetupWindow::~AircraftSetupWindow() { context->removeResizeCallback(resizeCallback); }

void AircraftSetupWindow::setSetupVisible() {
  build();
  gui->setFocus(window->get());
}

void AircraftSetupWindow::build() {
  // Emptying `box` ends the wait for an answer. A question about deleting that is still open when
  // the screen turns is thus dropped, and nothing is deleted.
  if (box) std::exchange(box, {})->remove();
  constexpr int margin = 10;
  const int row = context->getRecommendedButtonHeight();
  const int width = 5 * context->getRecommendedButtonWidth(), height = 4 * row;
  const irr::core::vector2di corner =
      getScreenArea(*context).getCenter() - irr::core::vector2di(width, height) / 2;
  // Replaces a window that is still open. The pointers to its elements are stale from here until
  // they are set again below.
  window.emplace(gui, addPlainWindow(gui, {corner, irr::core::dimension2di(width, height)}, false));

  gui->addStaticText(aircraftPhrase(L"AircraftManager::CURRENT").c_str(),
                     {margin, margin, width / 2, margin + row}, false, false, window->get())
      ->setTextAlignment(EGUIA_LOWERRIGHT, EGUIA_CENTER);
  chooser = gui->addComboBox({width / 2, margin, width - margin, margin + row}, window->get());
  setItemHeight(gui, chooser, row);
  listAircraft();

  const auto addButton = [&](int column, int top, const wchar_t* phrase, const char* style = "") {
    const int pitch = (width - margin) / 3;
    // The pitch includes the gap: at a width of 610 it is 200, and the buttons span 10 to 200, 210
    // to 400 and 410 to 600, which leaves 10 at the right edge too.
    const recti place(margin + column * pitch, top, (column + 1) * pitch, top + row);
    return gui->addButton(place, window->get(), context->getSkin().getButtonStyle(style),
                          aircraftPhrase(phrase).c_str());
  };
  // With rows of 40 the window is 160 high: the chooser spans 10 to 50, the middle buttons 60 to
  // 100 and the bottom ones 110 to 150.
  const int middle = (height - row) / 2, bottom = height - row - margin;
  deleteButton = addButton(0, middle, L"DELETE");
  editButton = addButton(1, middle, L"EDIT");
  newButton = addButton(2, middle, L"NEW");
  cancelButton = addButton(0, bottom, L"CANCEL", "redNormal");
  helpButton = addButton(1, bottom, L"HELP");
  okButton = addButton(2, bottom, L"OK", "greenNormal");
}

void AircraftSetupWindow::listAircraft() {
  chooser->clear();
  for (int i = 0; i < manager.getAircraftCount(); ++i)
    chooser->addItem(convertUtf8ToWString(manager.getAircraft(i)->name).c_str());
  // Entries stand in the manager's order, so a position in the box is also the aircraft's index,
  // as processEvent needs. When no aircraft is current, -1 selects none; the index itself could be
  // 0 with an empty list.
  chooser->setSelected(manager.getCurrentAircraft() ? manager.getCurrentAircraftIndex() : -1);
}

void AircraftSetupWindow::showChange() {
  hasChanges = true;
  listAircraft();
}

void AircraftSetupWindow::processEvent(const irr::SEvent& event) {
  // Without a window the pointers to its elements are stale and mustn't be compared with the
  // event.
  if (!window) return;
  if (box) {
    awaitAnswer(event);
  } else if (isFrom(chooser, EGET_COMBO_BOX_CHANGED, event)) {
    manager.setCurrentAircraftIndex(chooser->getSelected());
    hasChanges = true;
  } else if (isClickOn(deleteButton, event)) {
    askToDelete();
  } else if (isClickOn(editButton, event)) {
    edit();
  } else if (isClickOn(newButton, event)) {
    add();
  } else if (isClickOn(helpButton, event)) {
    context->showManual("AircraftData.hti");
  } else if (isClickOn(okButton, event)) {
    save();
  } else if (isClickOn(cancelButton, event) || isBackKey(event)) {
    cancel();
  }
}

// Until the message box is answered, all events are meant for it, also the back key.
void AircraftSetupWindow::awaitAnswer(const irr::SEvent& event) {
  // The flag tells the question from a plain notice, whose YES must delete nothing. After the
  // removal the first aircraft is current, and showChange selects it.
  if (isAskingToDelete && isFrom(box.get(), EGET_MESSAGEBOX_YES, event)) {
    manager.removeAircraft(manager.getCurrentAircraftIndex());
    showChange();
  }
  if (isFrom(box.get(), EGET_MESSAGEBOX_YES, event) || isFrom(box.get(), EGET_MESSAGEBOX_NO, event)) box = {};
}

void AircraftSetupWindow::tell(const wchar_t* phrase) {
  isAskingToDelete = false;
  box = engine::Ref<IGUIElement>::share(new MessageBox(context->getIrrlichtDevice(), aircraftPhrase(phrase)));
}

void AircraftSetupWindow::askToDelete() {
  constexpr irr::f32 shareOfScreen = 0.75f;
  // The last aircraft can't be deleted, so the pilot gets a notice in place of the question.
  if (manager.getAircraftCount() <= 1) return tell(L"AircraftManager::ERROR_DELETE");
  isAskingToDelete = true;
  box = engine::Ref<IGUIElement>::share(new MessageBox(
      context->getIrrlichtDevice(), aircraftPhrase(L"AircraftManager::CONFIRM_DELETE"), shareOfScreen,
      shareOfScreen, aircraftPhrase(L"AircraftManager::YES").c_str(),
      aircraftPhrase(L"AircraftManager::NO").c_str(), context->getSkin().getButtonStyle("redNormal")));
}

void AircraftSetupWindow::edit() {
  const Aircraft* current = manager.getCurrentAircraft();
  if (!current) return;
  // The dialog works on a copy, so cancelling it leaves the manager's aircraft untouched.
  // `current` isn't used after the dialog, since a change in the list would end its validity.
  const std::optional<Aircraft> edited = editAircraft(context, *current);
  if (!edited) return;
  manager.replaceAircraft(manager.getCurrentAircraftIndex(), *edited);
  showChange();
}

void AircraftSetupWindow::add() {
  // The form starts with the defaults of the struct, such as a Vso of 55. Nothing enters the list
  // unless the pilot accepts.
  const std::optional<Aircraft> added = editAircraft(context, Aircraft());
  if (!added) return;
  manager.addAircraft(*added);
  showChange();
}

void AircraftSetupWindow::save() {
  // After a failure the window stays open and hasChanges stays set, so the pilot can try again or
  // cancel.
  if (!manager.saveAircraft()) return tell(L"AircraftManager::ERROR_SAVE");
  close();
  hasChanges = false;
  onSettled();
  // Shown after the window is gone and not kept in `box`, as no answer is awaited.
  if (const std::optional<std::string> copy = manager.takeKeptCopy())
    new MessageBox(context->getIrrlichtDevice(),
                   aircraftPhrase(L"AircraftManager::OLD_KEPT") + L'\n' + convertUtf8ToWString(*copy));
}

void AircraftSetupWindow::cancel() {
  // Goes through the listener, so whoever follows the current aircraft gets the stored one back
  // before onSettled is called.
  manager.reload();
  close();
  // The flag is cleared before the call, so the next opening starts without changes.
  if (std::exchange(hasChanges, false)) onSettled();
}

void AircraftSetupWindow::close() {
  window.reset();
  EarlyTaps::tell(gui);  // a double tap would press what lies below, such as a check list's item
}
