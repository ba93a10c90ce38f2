/*
 * Places a menu window according to the size of its content and gives it a centred title. The
 * distances derive from the button height: the title is one button high, the margin a fifth of
 * that.
 */
#include "menu/MenuWindow.h"

#include "gui/windows/PlainWindow.h"
#include "menu/Menu.h"
#include "planning/IPlanningContext.h"

using irr::core::dimension2di;
using irr::core::recti;

static int getTitleHeight(const Menu& menu) { return menu.getContext().getRecommendedButtonHeight(); }
static int getMargin(const Menu& menu) { return menu.getContext().getRecommendedButtonHeight() / 5; }
static int getBottom(const Menu& menu) { return menu.getLowerLimit() - getMargin(menu) / 3; }

static recti placeWindow(const Menu& menu, const recti& content) {
  const int margin = getMargin(menu);
  // On a landscape screen of 1000 by 600 with buttons 60 high, the margin is 12 and this corner is
  // (976, 536). Content of 300 by 200 ends at (312, 260) within the window, which then starts at
  // (652, 264).
  const irr::core::vector2di corner(menu.getContext().getScreen().screenWidth - 2 * margin, getBottom(menu));
  return {corner - (content.LowerRightCorner + margin), corner};
}

// Content of this height puts the window's top edge exactly at the upper limit. With the numbers
// in placeWindow that is 536 - 0 - 60 - 12 = 464.
int MenuWindow::getGreatestContentHeight(const Menu& menu) {
  return getBottom(menu) - menu.getUpperLimit() - getTitleHeight(menu) - getMargin(menu);
}

// `content` has to be initialised before `window`, whose place is computed from it.
MenuWindow::MenuWindow(Menu& menu, const std::wstring& title, const dimension2di& contentSize)
    : menu(menu),
      gui(menu.getContext().getIrrlichtDevice()->getGUIEnvironment()),
      content(irr::core::vector2di(getMargin(menu), getTitleHeight(menu)), contentSize),
      window(gui, addPlainWindow(gui, placeWindow(menu, content), false)) {
  const recti titlePlace(0, 0, window->getRelativePosition().getWidth(), content.UpperLeftCorner.Y);
  gui->addStaticText(title.c_str(), titlePlace, false, false, window.get())
      ->setTextAlignment(irr::gui::EGUIA_CENTER, irr::gui::EGUIA_CENTER);
}
