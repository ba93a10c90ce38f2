#pragma once

#include <functional>
#include <optional>

#include "dialogs/InputDialog.h"
#include "gui/input/EditType.h"

// Asks for a line of text, and goes when the pilot has answered.
//
// Create it with `new` and forget it: it belongs to the tree of elements. Who can't wait for the answer any
// more calls remove(), and hears nothing more of it.
class EditBoxDialog : public irr::gui::IGUIElement {
 public:
  struct Texts {
    std::wstring title, okCaption, cancelCaption, initialText;
    EditType type = STRING_EDIT;  // of what is typed
  };
  enum Secrecy { READABLE, PASSWORD };
  // Is told of the text also when the pilot cancels.
  using Callback = std::function<void(const std::wstring& text, bool isOk)>;

  EditBoxDialog(ICommonAppContext* context, const Texts& texts, Callback onResult,
                Secrecy secrecy = READABLE);

  bool OnEvent(const irr::SEvent& event) override;
  void remove() override;

 private:
  void answer(bool isOk);

  InputDialog dialog{};
  Callback onResult;  // empty after the answer
};

// Waits for the answer; nothing when the pilot cancels, the screen turns or the program closes. What
// `drawExtra` draws lies over the dialog.
std::optional<std::wstring> startEditBoxDialog(
    ICommonAppContext* context, const EditBoxDialog::Texts& texts,
    EditBoxDialog::Secrecy secrecy = EditBoxDialog::READABLE, const std::function<void()>& drawExtra = [] {});
