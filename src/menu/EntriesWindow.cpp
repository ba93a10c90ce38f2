/*
 * Shows the menu entries of one place as a column of buttons and carries out the one that is
 * tapped. Layout filters the entries and computes all sizes before the window exists, because the
 * base class needs the size at once; the second constructor then uses the same Layout to place the
 * buttons.
 */
#include "menu/EntriesWindow.h"

#include <algorithm>

#include "gui/skin/Skin.h"
#include "menu/Menu.h"
#include "planning/IPlanningContext.h"

using irr::core::recti;

// The places of the buttons. The window is as wide as the longest caption needs. On a low screen the gaps
// become smaller, but never the buttons.
struct EntriesWindow::Layout {
  // At least one entry must belong to `place`: the room is divided by their number, and getSize()
  // reads the place of the last row.
  Layout(Menu& menu, MenuEntry::Place place, int top)
      : entries(listMenuEntries(menu)),
        top(top),
        width(2 * menu.getContext().getRecommendedButtonWidth()),
        buttonHeight(menu.getContext().getRecommendedButtonHeight()) {
    std::erase_if(entries, [=](const MenuEntry& entry) { return entry.place != place; });
    const irr::gui::IGUIFont* font = menu.getContext().getSkin().getFont();
    for (const MenuEntry& entry : entries)
      width = std::max(width, int(font->getDimension(entry.caption.c_str()).Width) + buttonHeight / 2);
    const int roomForARow = (getGreatestContentHeight(menu) - top) / int(entries.size());
    // With 83 pixels for a row and buttons of 75, the gap is 8. With buttons of 60 the spare 23
    // are cut to a fifth of a button, 12. Negative room gives 0.
    gap = std::clamp(roomForARow - buttonHeight, 0, buttonHeight / 5);
  }

  irr::core::dimension2di getSize() const {
    return {width, placeButton(entries.size() - 1).LowerRightCorner.Y};
  }
  recti placeButton(size_t row) const {
    const int y = top + int(row) * (buttonHeight + gap);
    return {0, y, width, y + buttonHeight};
  }

  std::vector<MenuEntry> entries;
  int top, width, buttonHeight, gap;
};

EntriesWindow::EntriesWindow(Menu& menu, const std::wstring& title, MenuEntry::Place place, int headHeight)
    : EntriesWindow(menu, title, Layout(menu, place, headHeight)) {}

EntriesWindow::EntriesWindow(Menu& menu, const std::wstring& title, const Layout& layout)
    : MenuWindow(menu, title, layout.getSize()) {
  for (const MenuEntry& entry : layout.entries) {
    const int style = menu.getContext().getSkin().getButtonStyle(entry.style + "Normal");
    // The number of buttons made so far is the row of the next one, so the place must be computed
    // before push_back().
    const recti place = layout.placeButton(buttons.size()) + getContent().UpperLeftCorner;
    buttons.push_back({gui->addButton(place, getWindow(), style, entry.caption.c_str()), entry});
  }
}

bool EntriesWindow::processEvent(const irr::SEvent::SGUIEvent& event) {
  const MenuEntry* entry = findClicked(buttons, event);
  if (!entry) return true;
  getWindow()->setVisible(false);  // hides it at once: it isn't deleted until the entry's dialog has ended
  menu.closeMenuWindow();
  // The entry is still used after closeMenuWindow(), which works because that call doesn't delete
  // the window yet.
  menu.act(*entry);
  return false;
}
