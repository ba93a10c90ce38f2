#include "dialogs/EditBoxDialog.h"

#include <utility>

#include "engine/Ref.h"
#include "gui/ElementInUse.h"
#include "gui/ICommonAppContext.h"
#include "gui/ModalLoop.h"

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
                  irr::core::recti({0, 0}, context->getIrrlichtDevice()->getVideoDriver()->getScreenSize())),
      onResult(std::move(onResult)) {
  drop();  // the tree's reference is the only one from now on
  using namespace irr::gui;
  setAlignment(EGUIA_UPPERLEFT, EGUIA_LOWERRIGHT, EGUIA_UPPERLEFT, EGUIA_LOWERRIGHT);  // covers every screen
  dialog = addInputDialog(context, texts.title, texts.initialText, texts.type, true, this);
  dialog.okButton->setText(texts.okCaption.c_str());
  dialog.cancelButton->setText(texts.cancelCaption.c_str());
  constexpr wchar_t middleDot = 0xB7;
  if (secrecy == PASSWORD) dialog.editBox->setPasswordBox(true, middleDot);

  // First the window: a modal window below gives the focus away to other windows only.
  Environment->setFocus(dialog.window);
  Environment->setFocus(dialog.editBox);
  pressKey(dialog.editBox, irr::KEY_END, false);
  const bool isTypedAnew = texts.type == DESTINATION_EDIT;
  if (isTypedAnew) pressKey(dialog.editBox, irr::KEY_KEY_A, true);  // the first letter replaces all
}

bool EditBoxDialog::OnEvent(const irr::SEvent& event) {
  const ElementInUse inUse(Environment, this);
  if (IGUIElement::OnEvent(event)) return true;
  if (event.EventType != irr::EET_GUI_EVENT) return false;

  const irr::SEvent::SGUIEvent& gui = event.GUIEvent;
  const bool isClick = gui.EventType == irr::gui::EGET_BUTTON_CLICKED;
  const bool isOk = (isClick && gui.Caller == dialog.okButton) ||
                    (gui.EventType == irr::gui::EGET_EDITBOX_ENTER && gui.Caller == dialog.editBox);
  const bool isCancel = isClick && gui.Caller == dialog.cancelButton;
  if (isOk || isCancel) answer(isOk);
  return isOk || isCancel;
}

void EditBoxDialog::answer(bool isOk) {
  const Callback callback = std::exchange(onResult, nullptr);
  if (callback) callback(dialog.editBox->getText(), isOk);
  remove();
}

void EditBoxDialog::remove() {
  const ElementInUse inUse(Environment, this);
  onResult = nullptr;
  IGUIElement::remove();
}

namespace {

struct TextQuestion : IModalForm {
  TextQuestion(engine::Ref<EditBoxDialog> dialog, const std::function<void()>& drawExtra)
      : dialog(std::move(dialog)), drawExtra(drawExtra) {}
  ~TextQuestion() override { dialog->remove(); }

  irr::gui::IGUIElement* getWindow() override { return dialog.get(); }
  bool isVisible() const override { return true; }  // it goes in place of hiding itself
  void processEvent(const irr::SEvent&) override {}
  void render() override { drawExtra(); }

  engine::Ref<EditBoxDialog> dialog;
  const std::function<void()>& drawExtra;
};

}  // namespace

std::optional<std::wstring> startEditBoxDialog(ICommonAppContext* context, const EditBoxDialog::Texts& texts,
                                               EditBoxDialog::Secrecy secrecy,
                                               const std::function<void()>& drawExtra) {
  std::optional<std::wstring> answer;
  const auto takeAnswer = [&](const std::wstring& text, bool isOk) {
    if (isOk) answer = text;
  };
  TextQuestion question(
      engine::Ref<EditBoxDialog>::share(new EditBoxDialog(context, texts, takeAnswer, secrecy)), drawExtra);
  ModalLoop(context).run(question);
  return answer;
}
