#pragma once

#include <string>

#include "engine/Engine.h"

class ICommonAppContext;

// A small modal window to type one line in. Whoever adds it must handle its buttons and the Enter key, and
// remove the window.
struct InputDialog {
  irr::gui::IGUIWindow* window;
  irr::gui::IGUIEditBox* editBox;
  irr::gui::IGUIButton* okButton;
  irr::gui::IGUIButton* cancelButton;  // null when the dialog has none
};

// Adds the window where the keys on the screen don't cover it. The edit box doesn't have the focus yet.
// `editType` is an EditType.
InputDialog addInputDialog(ICommonAppContext* context, const std::wstring& label, const std::wstring& text,
                           irr::s32 editType, bool withCancel, irr::gui::IGUIElement* parent = nullptr);
