/*
 * Creates the nine buttons of the free map, places them by the size of panel and screen, and tells
 * which one was clicked. The enum ties this together: a button's number is also its index in the
 * deque and in the table of looks, and for those in the column, its row.
 */
#include "map2d/controls/MapButtons.h"

#include <algorithm>

#include "gui/EventChecks.h"
#include "gui/ICommonAppContext.h"
#include "gui/skin/Skin.h"

using irr::core::recti;

// NEXT, the last number, equals the count of buttons in the column. With a panel height of 480 and
// a width of 75, each is min(480 / 8, 75) = 60 high, so INFO reaches from 60 to 120 below the top.
static recti place(MapButtons::Button button, const recti& panel, const ScreenParameters& screen) {
  const int width = std::min({1.25 * screen.recommendedButtonWidth,
                              screen.screenWidth * (screen.portrait ? 0.15 : 0.1), 0.3 * panel.getWidth()});
  const int height = std::min(panel.getHeight() / MapButtons::NEXT, width);
  const int right = panel.LowerRightCorner.X, top = panel.UpperLeftCorner.Y;
  if (button == MapButtons::NEXT) return {right - 9 * width / 4, top, right - width, top + height};
  return {right - width, top + button * height, right, top + (button + 1) * height};
}

MapButtons::MapButtons(ICommonAppContext& context, const recti& panel)
    : directStyle(context.getSkin().getButtonStyle("direct2Normal")),
      procedureStyle(context.getSkin().getButtonStyle("proc2Normal")) {
  // Must stay in the order of the enum, since the loop turns the count of buttons made so far into
  // the next Button.
  static constexpr std::pair<const wchar_t*, const char*> looks[] = {
      {L"", "direct2Normal"},  {L"Info", "stdVis"},   {L"Create", "stdVis"},
      {L"+", "blueVis"},       {L"Center", "stdVis"}, {L"-", "blueVis"},
      {L"Options", "greyVis"}, {L"Help", "stdVis"},   {L"Next", "stdVis"}};
  irr::gui::IGUIEnvironment* gui = context.getIrrlichtDevice()->getGUIEnvironment();
  for (const auto& [caption, style] : looks) {
    irr::gui::IGUIButton* button = gui->addButton(place(Button(buttons.size()), panel, context.getScreen()),
                                                  nullptr, context.getSkin().getButtonStyle(style), caption);
    gui->getRootGUIElement()->sendToBack(button);  // below the windows that are open
    buttons.emplace_back(gui, button);
  }
}

void MapButtons::showSelection(std::size_t count, bool canBeFlownTo) {
  buttons[INFO]->setVisible(count > 0);
  buttons[NEXT]->setVisible(count > 1);
  // The ID holds the button's style, as it does from the constructor on.
  buttons[DIRECT]->setID(canBeFlownTo ? procedureStyle : directStyle);
}

std::optional<MapButtons::Button> MapButtons::findClicked(const irr::SEvent& event) const {
  for (std::size_t button = 0; button < buttons.size(); ++button)
    if (isClickOn(buttons[button].get(), event)) return Button(button);
  return std::nullopt;
}
