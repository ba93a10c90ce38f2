#pragma once

#include <functional>
#include <optional>

#include "dialogs/InputDialog.h"
#include "gui/input/EditType.h"

// Asks the pilot for a line of text, and removes itself when he has answered.
//
// Create it with `new` and forget it: it belongs to the tree of elements. To end it without an answer call
// remove(); the callback isn't called then.
class EditBoxDialog : public irr::gui::IGUIElement {
 public:
  struct Texts {
    std::wstring title, okCaption, cancelCaption, initialText;
    EditType type = STRING_EDIT;  // the type of the edit box
  };
  enum Secrecy { READABLE, PASSWORD };
  // Called with the text when the pilot accepts it, and also when he cancels.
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

// Shows the dialog and waits for the answer. Nothing when the pilot cancels, the screen turns or the program
// closes. `drawExtra` is called in each frame, to draw over the dialog.
std::optional<std::wstring> startEditBoxDialog(
    ICommonAppContext* context, const EditBoxDialog::Texts& texts,
    EditBoxDialog::Secrecy secrecy = EditBoxDialog::READABLE, const std::function<void()>& drawExtra = [] {});
