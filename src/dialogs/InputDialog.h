#pragma once

#include <string>

#include "engine/Engine.h"

class ICommonAppContext;

// A small modal window to type one line in. Whoever adds it handles its buttons and the Enter key, and
// removes the window.
struct InputDialog {
  irr::gui::IGUIWindow* window;
  irr::gui::IGUIEditBox* editBox;
  irr::gui::IGUIButton* okButton;
  irr::gui::IGUIButton* cancelButton;  // null without one
};

// Stands where the keys on the screen don't cover it. The edit box has no focus yet; its type, an EditType,
// chooses the keys.
InputDialog addInputDialog(ICommonAppContext* context, const std::wstring& label, const std::wstring& text,
                           irr::s32 editType, bool withCancel, irr::gui::IGUIElement* parent = nullptr);
