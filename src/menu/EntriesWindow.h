#pragma once

#include "menu/MenuEntry.h"
#include "menu/MenuWindow.h"

// A window with a column of buttons: the entries that have their place in it.
class EntriesWindow : public MenuWindow {
 public:
  bool processEvent(const irr::SEvent::SGUIEvent& event) override;

 protected:
  // Leaves that many rows of pixels free at the top of the content.
  EntriesWindow(Menu& menu, const std::wstring& title, MenuEntry::Place place, int headHeight = 0);

 private:
  struct Layout;
  EntriesWindow(Menu& menu, const std::wstring& title, const Layout& layout);

  std::vector<MenuButton> buttons;
};
