/*
 * Builds a form from a text of records and stores it in a section once the pilot accepts. The
 * constructor parses the records, has createField() make a field with its row for each, and then
 * shows the rows above the buttons. While the dialog runs, the fields hold the edited values
 * themselves; getComplaint() asks them for objections and processEvent() hands GUI events on to
 * them. edit() lets them write only after run() has returned true.
 */
#include "dialogs/editor/IniEditor.h"

#include "core/language/LanguageManager.h"
#include "core/text/Strings.h"
#include "core/text/UnicodeCfgParser.h"
#include "dialogs/editor/CreateField.h"
#include "gui/BringToFront.h"
#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/FindGUIElement.h"
#include "gui/input/FocusedEditBox.h"

using irr::core::recti;

// The list's place, above the buttons.
static recti getListPlace(ICommonAppContext* context) {
  const irr::core::vector2di corner = getScreenArea(*context).LowerRightCorner;
  // The buttons' top is at corner.Y - 10 - their height, which leaves 10 pixels between them and
  // the list.
  return recti(10, 10, corner.X - 25, corner.Y - 20 - context->getRecommendedButtonHeight());
}

static recti getButtonPlace(ICommonAppContext* context, int fourteenths) {
  const irr::core::vector2di corner = getScreenArea(*context).LowerRightCorner;
  const int width = context->getRecommendedButtonWidth(), height = context->getRecommendedButtonHeight();
  // The place is the button's centre: on a screen 1400 wide, 3 fourteenths are 300, and a button
  // 200 wide reaches from 200 to 400.
  const int left = corner.X * fourteenths / 14 - width / 2, bottom = corner.Y - 10;
  return recti(left, bottom - height, left + width, bottom);
}

static FieldRecord toFieldRecord(const UnicodeCfgParser::Record& tokens) {
  return {.key = convertWStringToUtf8String(tokens[0]),
          .label = tokens[1],
          .standard = convertWStringToUtf8String(tokens[2]),
          .type = tokens[3]};
}

IniEditor::IniEditor(ICommonAppContext* context, const IniSection& section, const std::wstring& records,
                     const std::string& helpPage)
    : OkCancelDialog(context, getScreenArea(*context)),
      section(section),
      rows(context, getListPlace(context)),
      helpPage(helpPage) {
  UnicodeCfgParser parser(4);
  parser.parse(records);
  for (const UnicodeCfgParser::Record& tokens : parser.getResult())
    fields.push_back(createField(context, rows, toFieldRecord(tokens), section));
  // showIn() has to wait for the last field, as it works with the length of all rows.
  rows.showIn(getWindow());
  addButtons(getButtonPlace(context, 3), getButtonPlace(context, 11));
  if (!helpPage.empty())
    helpButton = gui->addButton(getButtonPlace(context, 7), getWindow(), -1,
                                getPhrase(L"HELP", {{L"HELP", L"Help"}}).c_str());
}

bool IniEditor::edit() {
  if (!run()) return false;
  for (const auto& field : fields) field->save(section);
  return true;
}

std::wstring IniEditor::getComplaint() const {
  for (const auto& field : fields)
    if (std::wstring complaint = field->getComplaint(); !complaint.empty()) return complaint;
  return {};
}

void IniEditor::processEvent(const irr::SEvent& event) {
  OkCancelDialog::processEvent(event);
  const bool isFingerLifted =
      event.EventType == irr::EET_MOUSE_INPUT_EVENT && event.MouseInput.Event == irr::EMIE_LMOUSE_LEFT_UP;
  if (isFingerLifted) rows.reveal(focusedEditBox(gui));  // now the keys on the screen appear
  // A key such as the tabulator may have moved the focus to a row out of view.
  if (event.EventType == irr::EET_KEY_INPUT_EVENT) rows.reveal(gui->getFocus());
  if (event.EventType != irr::EET_GUI_EVENT) return;

  irr::gui::IGUIElement* caller = event.GUIEvent.Caller;
  // The list of a combo box must lie over the rows below it.
  if (event.GUIEvent.EventType == irr::gui::EGET_ELEMENT_FOCUSED && findGUIElement(getWindow(), caller))
    bringToFrontRecursive(caller);
  // Fields get the events of the others too, so a field must check the caller, as ColorField does.
  for (const auto& field : fields) field->processEvent(event.GUIEvent);
  if (isClickOn(helpButton, event)) context->showManual(helpPage);
}
