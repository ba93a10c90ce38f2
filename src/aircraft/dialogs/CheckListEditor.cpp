/*
 * Shows a check list as a name field and a text box with one item per line, and turns the text
 * back into a list. The constructor fills the form, and run then hands control to a modal loop
 * that passes events to processEvent. OK and Cancel both just hide the window; isAccepted tells
 * them apart. Only after OK are the fields read, and editCheckList puts the result into the
 * aircraft.
 */
#include "aircraft/dialogs/CheckListEditor.h"

#include <algorithm>
#include <cmath>

#include "aircraft/dialogs/AircraftPhrases.h"
#include "core/text/Strings.h"
#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/ICommonAppContext.h"
#include "gui/input/EditType.h"
#include "gui/skin/Skin.h"
#include "gui/windows/PlainWindow.h"

using irr::core::recti;
using namespace irr::gui;

static constexpr int margin = 10;

CheckListEditor::CheckListEditor(ICommonAppContext* context, const CheckList& list)
    : context(context),
      gui(context->getIrrlichtDevice()->getGUIEnvironment()),
      window(gui, addPlainWindow(gui, getScreenArea(*context), true)) {
  addFields(list);
  cancel = addButton(1, L"CANCEL", context->getSkin().getButtonStyle("redNormal"));
  help = addButton(3, L"HELP", -1);
  ok = addButton(5, L"OK", context->getSkin().getButtonStyle("greenNormal"));
}

// The height at which the keys on the screen begin: the box with the items ends above them.
static int getKeyboardTop(int screenHeight, int buttonHeight) {
  // The keys are taken as five rows of one and a half button heights, but at most half the screen.
  // On a screen 1000 high, buttons of 40 give 300, so the keys begin at 700; buttons of 80 would
  // need 600, so they begin at 500.
  constexpr int rows = 5;
  return int(std::lround(screenHeight - std::min(screenHeight * 0.5, rows * 1.5 * buttonHeight)));
}

void CheckListEditor::addFields(const CheckList& list) {
  const irr::core::dimension2di size = window->getRelativePosition().getSize();
  const int row = context->getRecommendedButtonHeight(), gap = margin / 2, right = size.Width - margin;
  const auto addLabel = [&](const wchar_t* phrase, const recti& place, EGUI_ALIGNMENT alignment) {
    gui->addStaticText(aircraftPhrase(phrase).c_str(), place, false, true, window.get())
        ->setTextAlignment(alignment, EGUIA_CENTER);
  };
  addLabel(L"Aircraft::CHECKLIST_NAME", {margin, margin, size.Width / 3, margin + row}, EGUIA_LOWERRIGHT);
  name = gui->addEditBox(convertUtf8ToWString(list.name).c_str(),
                         {size.Width / 3, margin, right, margin + row}, true, window.get(), STRING_EDIT);
  // With rows of 40 the name spans 10 to 50 and the title 55 to 95, and the items begin at 100.
  const int titleTop = margin + row + gap;
  addLabel(L"Aircraft::CHECKLIST_TITLE", {margin, titleTop, right, titleTop + row}, EGUIA_CENTER);

  std::string lines;
  // Each item gets its own line end, also the last, so the cursor can go on to a fresh line below
  // it.
  for (const std::string& item : list.items) lines += item + '\n';
  items = gui->addEditBox(L"", {margin, titleTop + row + gap, right, getKeyboardTop(size.Height, row) - gap},
                          true, window.get(), MULTILINE_STRING_EDIT);
  items->setMultiLine(true);
  items->setTextAlignment(EGUIA_UPPERLEFT, EGUIA_UPPERLEFT);
  items->setText(convertUtf8ToWString(lines).c_str());
}

IGUIButton* CheckListEditor::addButton(int seventh, const wchar_t* phrase, int style) {
  const irr::core::dimension2di size = window->getRelativePosition().getSize();
  // Widens the button by a 28th of the width on each side. At a width of 700 the sevenths 1, 3 and
  // 5 give 75 to 225, 275 to 425 and 475 to 625, with gaps of 50.
  const int bottom = size.Height - margin, widening = size.Width / 28;
  const recti place(seventh * size.Width / 7 - widening, bottom - context->getRecommendedButtonHeight(),
                    (seventh + 1) * size.Width / 7 + widening, bottom);
  return gui->addButton(place, window.get(), style, aircraftPhrase(phrase).c_str());
}

std::optional<CheckList> CheckListEditor::run() {
  gui->setFocus(window.get());
  // A loop that ends in another way than by closing gives nothing, as does a close without OK.
  if (ModalLoop(context).run(*this) != ModalLoop::CLOSED || !isAccepted) return std::nullopt;
  return readFields();
}

void CheckListEditor::processEvent(const irr::SEvent& event) {
  if (isClickOn(help, event)) context->showManual("Checklists.hti");
  // Set anew by each event, so it becomes true only with the click that also hides the window.
  // Hiding rather than deleting keeps the fields alive for readFields.
  isAccepted = isClickOn(ok, event);
  if (isAccepted || isClickOn(cancel, event) || isBackKey(event)) window->setVisible(false);
}

CheckList CheckListEditor::readFields() const {
  std::string lines = convertWStringToUtf8String(items->getText());
  // Line ends may hold carriage returns. "Fuel\r\nFlaps\r\n" becomes "Fuel\n\nFlaps\n\n", and the
  // empty parts between are erased below, together with lines that were left blank.
  std::ranges::replace(lines, '\r', '\n');
  CheckList list{convertWStringToUtf8String(name->getText()), parseSeparatedString(lines, '\n')};
  std::erase(list.items, "");
  return list;
}

bool editCheckList(ICommonAppContext* context, Aircraft& aircraft, int index) {
  CheckList* list = aircraft.getCheckList(index);
  if (!list) return false;
  // The form copies the texts into its fields and keeps no reference to the list. The pointer
  // `list` is used again after the dialog, so no check list may be added to or removed from this
  // aircraft meanwhile.
  std::optional<CheckList> edited = CheckListEditor(context, *list).run();
  if (edited) *list = std::move(*edited);
  // Moving the list out leaves the optional filled, so this still tells whether the pilot
  // accepted.
  return edited.has_value();
}
