/*
 * Adds two page pictures above the column of flight entries. The head that EntriesWindow keeps
 * free is sized from the same functions as the pictures, so both always agree. The buttons serve
 * as frames, and renderPreview() draws the pages into them.
 */
#include "menu/FlightWindow.h"

#include "gui/skin/Skin.h"
#include "menu/Menu.h"
#include "menu/MenuPhrases.h"
#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"

using irr::core::recti;

static int getGap(const ScreenParameters& screen) { return screen.recommendedButtonHeight / 5; }

// The size of a page's picture: it has the shape of the screen, and two fit side by side.
static irr::core::dimension2di getPictureSize(const ScreenParameters& screen) {
  // Each picture gives up half a gap: with buttons of 200 by 50 the gap is 10, and 195 + 10 + 195
  // fills the width of two buttons.
  const int width = screen.recommendedButtonWidth - getGap(screen) / 2;
  // Multiplied before dividing, since height / width alone would be 0 in whole numbers on a
  // landscape screen. For 195 pixels on 1024 by 600 this gives 114.
  return {width, width * screen.screenHeight / screen.screenWidth};
}

static int getHeadHeight(const ScreenParameters& screen) {
  return getPictureSize(screen).Height + getGap(screen);
}

FlightWindow::FlightWindow(Menu& menu)
    : EntriesWindow(menu, menuPhrase(L"MENU"), MenuEntry::FLIGHT,
                    getHeadHeight(menu.getContext().getScreen())) {
  const recti left(getContent().UpperLeftCorner, getPictureSize(menu.getContext().getScreen()));
  // The right picture ends at the content's right edge, so when a long caption widens the window,
  // only the gap between the pictures grows.
  const irr::core::vector2di toTheRight(getContent().getWidth() - left.getWidth(), 0);
  previousPage = gui->addButton(left, getWindow());
  nextPage = gui->addButton(left + toTheRight, getWindow());
}

void FlightWindow::renderPreview() {
  constexpr int rim = 4;
  for (const auto& [frame, offset] : {std::pair(previousPage, -1), std::pair(nextPage, 1)}) {
    const recti place = frame->getAbsolutePosition();
    // The pages are painted over the GUI, so a frame that lies under another element must be left
    // out.
    const bool isCovered = gui->getRootGUIElement()->getElementFromPoint(place.getCenter()) != frame;
    if (isCovered) continue;
    const recti picture(place.UpperLeftCorner + rim, place.LowerRightCorner - rim);
    gui->getVideoDriver()->draw2DRectangle(menu.getContext().getSkin().getColor("bg"), picture);
    menu.getContext().getPanelManager().renderPagePreview(picture, offset);
  }
}

// Turning a page leaves the window open, so the pilot can turn several; an entry's button closes
// it through EntriesWindow.
bool FlightWindow::processEvent(const irr::SEvent::SGUIEvent& event) {
  if (event.EventType != irr::gui::EGET_BUTTON_CLICKED) return true;
  PanelManager& panels = menu.getContext().getPanelManager();
  if (event.Caller == previousPage)
    panels.previousPage();
  else if (event.Caller == nextPage)
    panels.nextPage();
  else
    return EntriesWindow::processEvent(event);
  return false;
}
