#pragma once

#include "gui/OwnedElement.h"
#include "menu/MenuEntry.h"

class IPanelContext;

// A row of the menu bar: its entries share the whole width of the screen.
class MenuRow {
 public:
  // `isColoured` gives the buttons other colours than those of the windows.
  MenuRow(IPanelContext& context, int top, const std::vector<MenuEntry>& entries, bool isColoured);

  const MenuEntry* findClicked(const irr::SEvent::SGUIEvent& event) const {
    return ::findClicked(buttons, event);
  }
  // Shows the button of the open window as pressed; null for no window.
  void showOpened(CreateMenuWindow window);
  void setVisible(bool visible) { strip->setVisible(visible); }

 private:
  OwnedElement<irr::gui::IGUIStaticText> strip;  // the buttons' parent, seen at their round corners
  std::vector<MenuButton> buttons;
};
