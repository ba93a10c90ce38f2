#pragma once

#include "menu/MenuEntry.h"
#include "menu/MenuWindow.h"

// A window with a column of buttons, one for each menu entry whose place is in this window.
class EntriesWindow : public MenuWindow {
 public:
  bool processEvent(const irr::SEvent::SGUIEvent& event) override;

 protected:
  // `headHeight` is how many pixels stay free at the top of the content.
  EntriesWindow(Menu& menu, const std::wstring& title, MenuEntry::Place place, int headHeight = 0);

 private:
  struct Layout;
  EntriesWindow(Menu& menu, const std::wstring& title, const Layout& layout);

  std::vector<MenuButton> buttons;
};
