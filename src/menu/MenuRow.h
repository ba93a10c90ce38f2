#pragma once

#include "gui/OwnedElement.h"
#include "menu/MenuEntry.h"

class IPanelContext;

// A row of the menu bar: its entries share the whole width of the screen.
class MenuRow {
 public:
  // In colour the buttons differ from those of windows.
  MenuRow(IPanelContext& context, int top, const std::vector<MenuEntry>& entries, bool isColoured);

  const MenuEntry* findClicked(const irr::SEvent::SGUIEvent& event) const {
    return ::findClicked(buttons, event);
  }
  // The button of that window stays pressed; null for none.
  void showOpened(CreateMenuWindow window);
  void setVisible(bool visible) { strip->setVisible(visible); }

 private:
  OwnedElement<irr::gui::IGUIStaticText> strip;  // holds the buttons, and shows at their round corners
  std::vector<MenuButton> buttons;
};
