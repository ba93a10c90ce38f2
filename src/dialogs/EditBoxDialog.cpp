/*
 * Asks for a line of text in a modal dialog. The EditBoxDialog element covers the screen, contains
 * the input window, and turns Enter, OK and Cancel into a single call of the callback before it
 * removes itself. startEditBoxDialog wraps this in a modal loop, so that its caller simply gets
 * the text, or nothing.
 */
#include "dialogs/EditBoxDialog.h"

#include <utility>

#include "gui/ElementInUse.h"
#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/ICommonAppContext.h"
#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"

// Gives the key straight to the box, past the focus and the event queue, to use the box's own
// handling for moving the cursor and selecting.
static void pressKey(irr::gui::IGUIEditBox* box, irr::EKEY_CODE key, bool control) {
  irr::SEvent event{};
  event.EventType = irr::EET_KEY_INPUT_EVENT;
  event.KeyInput.Key = key;
  event.KeyInput.Control = control;
  event.KeyInput.PressedDown = true;
  box->OnEvent(event);
}

EditBoxDialog::EditBoxDialog(ICommonAppContext* context, const Texts& texts, Callback onResult,
                             Secrecy secrecy)
    : IGUIElement(irr::gui::EGUIET_ELEMENT, context->getIrrlichtDevice()->getGUIEnvironment(),
                  context->getIrrlichtDevice()->getGUIEnvironment()->getRootGUIElement(), -1,
                  getScreenArea(*context)),
      onResult(std::move(onResult)) {
  drop();  // from now on only the tree of elements holds a reference
  using namespace irr::gui;
  // The element covers the whole screen, also when its size changes.
  setAlignment(EGUIA_UPPERLEFT, EGUIA_LOWERRIGHT, EGUIA_UPPERLEFT, EGUIA_LOWERRIGHT);
  dialog = addInputDialog(context, texts.title, texts.initialText, texts.type, true, this);
  dialog.okButton->setText(texts.okCaption.c_str());
  dialog.cancelButton->setText(texts.cancelCaption.c_str());
  constexpr wchar_t middleDot = 0xB7;
  if (secrecy == PASSWORD) dialog.editBox->setPasswordBox(true, middleDot);

  // The window gets the focus first: a modal window below it only gives the focus to another window.
  Environment->setFocus(dialog.window);
  Environment->setFocus(dialog.editBox);
  pressKey(dialog.editBox, irr::KEY_END, false);
  // A STRING_EDIT text is meant to be continued, so there the cursor just stays at its end.
  const bool isTypedAnew = texts.type != STRING_EDIT;
  // Selects the whole text, so that the first character replaces it.
  if (isTypedAnew) pressKey(dialog.editBox, irr::KEY_KEY_A, true);
}

bool EditBoxDialog::OnEvent(const irr::SEvent& event) {
  // answer takes this element out of the tree, which holds the only lasting reference. Without
  // this hold, the element could be destroyed while its own function still runs.
  const ElementInUse inUse(Environment, this);
  if (IGUIElement::OnEvent(event)) return true;
  const bool isEnter = event.EventType == irr::EET_GUI_EVENT &&
                       event.GUIEvent.EventType == irr::gui::EGET_EDITBOX_ENTER &&
                       event.GUIEvent.Caller == dialog.editBox;
  const bool isOk = isEnter || isClickOn(dialog.okButton, event);
  const bool isCancel = isClickOn(dialog.cancelButton, event);
  if (isOk || isCancel) answer(isOk);
  return isOk || isCancel;
}

void EditBoxDialog::answer(bool isOk) {
  // Emptied before the call, so that the callback runs at most once, even if it causes another
  // event or removes the dialog itself. The local copy stays valid meanwhile.
  const Callback callback = std::exchange(onResult, nullptr);
  // The text is passed on after Cancel too; the callback has to look at isOk.
  if (callback) callback(dialog.editBox->getText(), isOk);
  remove();
}

void EditBoxDialog::remove() {
  const ElementInUse inUse(Environment, this);
  // Whoever removes the dialog from outside gets no answer, and a late event on an element that is
  // still held can't call back either.
  onResult = nullptr;
  IGUIElement::remove();
}

namespace {

// Lets the modal loop run the dialog. It has no events to process, because EditBoxDialog handles
// them in its own OnEvent.
struct TextQuestion : IModalForm {
  TextQuestion(irr::gui::IGUIEnvironment* gui, EditBoxDialog* dialog, const std::function<void()>& drawExtra)
      : dialog(gui, dialog), drawExtra(drawExtra) {}

  irr::gui::IGUIElement* getWindow() override { return dialog.get(); }
  bool isVisible() const override { return true; }  // the dialog is removed, never hidden
  void processEvent(const irr::SEvent&) override {}
  void render() override { drawExtra(); }

  OwnedElement<EditBoxDialog> dialog;
  const std::function<void()>& drawExtra;
};

}  // namespace

std::optional<std::wstring> startEditBoxDialog(ICommonAppContext* context, const EditBoxDialog::Texts& texts,
                                               EditBoxDialog::Secrecy secrecy,
                                               const std::function<void()>& drawExtra) {
  // Stays empty after Cancel or when the dialog goes away unanswered, whereas OK on an empty box
  // gives an empty string. It is declared before the question because the callback refers to it,
  // so it is destroyed after the dialog.
  std::optional<std::wstring> answer;
  const auto takeAnswer = [&](const std::wstring& text, bool isOk) {
    if (isOk) answer = text;
  };
  TextQuestion question(context->getIrrlichtDevice()->getGUIEnvironment(),
                        new EditBoxDialog(context, texts, takeAnswer, secrecy), drawExtra);
  ModalLoop(context).run(question);
  return answer;
}
