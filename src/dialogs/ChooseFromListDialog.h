#pragma once

#include <string>
#include <vector>

#include "engine/Engine.h"

class ICommonAppContext;

struct ListEntry {
  std::wstring text;
  irr::s32 buttonStyle = -1;  // see Skin::getButtonStyle; -1 is the standard look
};

// A modal window with a title and a button for each entry, in the middle of the screen. It belongs to the
// tree of elements. Whoever creates it must handle the clicks on its buttons, and remove the window.
struct ChooseFromListDialog {
  irr::gui::IGUIElement* window;
  std::vector<irr::gui::IGUIElement*> buttons;  // in the order of the entries
};

enum class OutsideTap {
  IGNORED,
  // Removes the window, and sends the GUI event EGET_MESSAGEBOX_NO with the window as caller.
  CANCELS,
};

ChooseFromListDialog createChooseFromListDialog(ICommonAppContext* context, const std::wstring& title,
                                                const std::vector<ListEntry>& entries, OutsideTap outsideTap);

// Waits for the choice and gives its index; -1 when the program is closed in place of an answer.
int startChooseFromListDialog(ICommonAppContext* context, const std::wstring& title,
                              const std::vector<ListEntry>& entries);
