#include "menu/EntriesWindow.h"

#include "gui/skin/Skin.h"
#include "menu/Menu.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"

using irr::core::dimension2di;
using irr::core::recti;
using irr::core::vector2di;

// Two pictures side by side, with the shape of the screen, above a column of buttons.
struct EntriesWindow::Layout {
  explicit Layout(IPanelContext& context)
      : width(2 * context.getRecommendedButtonWidth()),
        buttonHeight(context.getRecommendedButtonHeight()),
        gap(buttonHeight / 5),
        picture((width - gap) / 2,
                (width - gap) / 2 * context.getScreen().screenHeight / context.getScreen().screenWidth) {}

  dimension2di getSize(size_t buttonCount) const {
    return {width, placeButton(buttonCount).UpperLeftCorner.Y};
  }
  recti placePicture(int column) const { return recti({column * (picture.Width + gap), 0}, picture); }
  recti placeButton(size_t row) const {
    const int top = picture.Height + gap + int(row) * (buttonHeight + gap);
    return {0, top, width, top + buttonHeight};
  }

  int width, buttonHeight, gap;
  dimension2di picture;
};

static std::vector<MenuEntry> listEntriesOfWindow(Menu& menu) {
  std::vector<MenuEntry> entries = listMenuEntries(menu);
  std::erase_if(entries, [](const MenuEntry& entry) { return entry.place != MenuEntry::WINDOW; });
  return entries;
}

EntriesWindow::EntriesWindow(Menu& menu)
    : EntriesWindow(menu, Layout(menu.getContext()), listEntriesOfWindow(menu)) {}

EntriesWindow::EntriesWindow(Menu& menu, const Layout& layout, const std::vector<MenuEntry>& entries)
    : MenuWindow(menu, L"Menu", layout.getSize(entries.size())) {
  const vector2di corner = getContent().UpperLeftCorner;
  previousPage = gui->addButton(layout.placePicture(0) + corner, getWindow());
  nextPage = gui->addButton(layout.placePicture(1) + corner, getWindow());
  for (const MenuEntry& entry : entries) {
    const int style = menu.getContext().getSkin().getButtonStyle(entry.style + "Normal");
    const recti place = layout.placeButton(buttons.size()) + corner;
    buttons.push_back({gui->addButton(place, getWindow(), style, entry.caption.c_str()), entry});
  }
}

void EntriesWindow::renderPreview() {
  constexpr int rim = 4;
  for (const auto& [frame, offset] : {std::pair(previousPage, -1), std::pair(nextPage, 1)}) {
    const recti place = frame->getAbsolutePosition();
    const bool isCovered = gui->getRootGUIElement()->getElementFromPoint(place.getCenter()) != frame;
    if (isCovered) continue;
    const recti picture(place.UpperLeftCorner + rim, place.LowerRightCorner - rim);
    gui->getVideoDriver()->draw2DRectangle(menu.getContext().getSkin().getColor("bg"), picture);
    menu.getContext().getPanelManager().renderPagePreview(picture, offset);
  }
}

bool EntriesWindow::processEvent(const irr::SEvent::SGUIEvent& event) {
  if (event.EventType != irr::gui::EGET_BUTTON_CLICKED) return true;
  PanelManager& panels = menu.getContext().getPanelManager();
  if (event.Caller == previousPage) {
    panels.previousPage();
  } else if (event.Caller == nextPage) {
    panels.nextPage();
  } else if (const MenuEntry* entry = findClicked(buttons, event)) {
    menu.hideMenuWindows();
    menu.act(*entry);
  } else {
    return true;
  }
  return false;
}
