#include "menu/MenuWindow.h"

#include "gui/windows/PlainWindow.h"
#include "menu/Menu.h"
#include "panels/IPanelContext.h"

using irr::core::dimension2di;
using irr::core::recti;

// The title is higher than a line, so that it stands alone.
static recti placeContent(int buttonHeight, const dimension2di& size) {
  const int margin = buttonHeight / 5, titleHeight = buttonHeight * 3 / 2;
  return recti({margin, titleHeight}, size);
}

static recti placeWindow(const Menu& menu, const recti& content) {
  const int margin = content.UpperLeftCorner.X, distance = 2 * margin;
  const int height = content.LowerRightCorner.Y + margin;
  const int top = (menu.getUpperLimit() + menu.getLowerLimit() - height) / 2;
  return recti({distance, top}, dimension2di(content.LowerRightCorner.X + margin, height));
}

MenuWindow::MenuWindow(Menu& menu, const wchar_t* title, const dimension2di& contentSize)
    : menu(menu),
      gui(menu.getContext().getIrrlichtDevice()->getGUIEnvironment()),
      content(placeContent(menu.getContext().getRecommendedButtonHeight(), contentSize)),
      window(gui, addPlainWindow(gui, placeWindow(menu, content), false)) {
  const recti titlePlace(0, 0, window->getRelativePosition().getWidth(), content.UpperLeftCorner.Y);
  gui->addStaticText(title, titlePlace, false, false, window.get())
      ->setTextAlignment(irr::gui::EGUIA_CENTER, irr::gui::EGUIA_CENTER);
}
