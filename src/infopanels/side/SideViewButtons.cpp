/*
 * Keeps five buttons that are created once and then only moved, labelled, shown and hidden. show()
 * merely notes the time; the next update() makes them visible, and a later one hides them when the
 * time has run out. The position of a button in the list is its `Button` value, which styles,
 * captions and clicks all rely on.
 */
#include "infopanels/side/SideViewButtons.h"

#include "core/time/Timing.h"
#include "gui/EventChecks.h"
#include "gui/skin/Skin.h"
#include "panels/IPanelContext.h"

SideViewButtons::SideViewButtons(IPanelContext& context) {
  irr::gui::IGUIEnvironment* gui = context.getIrrlichtDevice()->getGUIEnvironment();
  for (const char* style : {"blueVis", "yellowVis", "blueVis", "stdVis", "stdVis"}) {
    buttons.emplace_back(gui, gui->addButton({}, nullptr, context.getSkin().getButtonStyle(style)));
    // At the back of the root element, the buttons don't cover other elements of the interface.
    gui->getRootGUIElement()->sendToBack(buttons.back().get());
  }
  hide();
}

void SideViewButtons::show() { shownAt = getSecs(); }

void SideViewButtons::hide() {
  shownAt.reset();
  for (const auto& button : buttons) button->setVisible(false);
}

void SideViewButtons::update(const irr::core::recti& panel, int width, bool isExtended, bool isFullScreen) {
  constexpr double secondsShown = 3;
  constexpr int rows = 4;
  if (!shownAt || getSecs() - *shownAt > secondsShown) return hide();
  const wchar_t* const captions[] = {L"+", L"Center", L"-", isExtended ? L"<-" : L"->",
                                     isFullScreen ? L"-> <-" : L"<-->"};
  const irr::core::dimension2di size(width, panel.getHeight() / rows);
  int number = 0;
  for (const auto& button : buttons) {
    // The first four buttons form a column at the right edge. The fifth has number 4, which is
    // limited to row 3, and stands to the left of the fourth.
    const int column = number == FULL_SCREEN ? 2 : 1, row = std::min(number, rows - 1);
    const irr::core::vector2di corner(panel.LowerRightCorner.X - column * width,
                                      panel.UpperLeftCorner.Y + row * size.Height);
    button->setRelativePosition({corner, size});
    button->setText(captions[number++]);
    button->setVisible(true);
  }
}

std::optional<SideViewButtons::Button> SideViewButtons::findClicked(const irr::SEvent& event) const {
  int number = 0;
  for (const auto& button : buttons) {
    if (isClickOn(button.get(), event)) return Button(number);
    ++number;
  }
  return std::nullopt;
}
