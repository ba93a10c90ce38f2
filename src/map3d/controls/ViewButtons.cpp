/*
 * Keeps a column of buttons that lie over a view and remembers when they were last shown. The
 * owner passes in the time: show starts the wait again, isIdle tells when it is over, and the
 * owner then has to call hide. The buttons are made once and afterwards only moved, shown and
 * hidden.
 */
#include "map3d/controls/ViewButtons.h"

#include <algorithm>

#include "gui/ICommonAppContext.h"
#include "gui/skin/Skin.h"

ViewButtons::ViewButtons(ICommonAppContext& context) : context(context) {
  // In the order of the enumeration, because find turns a place in this list into a Button: the
  // third, \"Center\", is CENTRE.
  static constexpr std::pair<const wchar_t*, const char*> captionsAndStyles[] = {
      {L"QNH /\nAlt.", "stdVis"}, {L"+", "blueVis"},       {L"Center", "stdVis"},
      {L"-", "blueVis"},          {L"Options", "greyVis"}, {L"Help", "stdVis"}};
  irr::gui::IGUIEnvironment* gui = context.getIrrlichtDevice()->getGUIEnvironment();
  for (const auto& [caption, style] : captionsAndStyles)
    buttons.emplace_back(gui, gui->addButton({}, nullptr, context.getSkin().getButtonStyle(style), caption));
  // The engine creates elements visible, so they are hidden until the first call of show.
  hide();
}

void ViewButtons::show(const irr::core::recti& panel, std::uint64_t nowMilliseconds) {
  const int count = int(buttons.size());
  const int width = int(std::min({0.3 * panel.getWidth(), 0.15 * context.getScreen().screenWidth,
                                  1.25 * context.getRecommendedButtonWidth()}));
  // No higher than wide, and low enough for all to fit: in a panel 480 pixels high, six buttons
  // get at most 80 each.
  const irr::core::dimension2di size(width, std::min(panel.getHeight() / count, width));
  for (int i = 0; i < count; ++i) {
    // Counted from the lower right corner, so the last button touches the bottom. With a height of
    // 80, the first begins 480 pixels above it.
    const irr::core::vector2di corner(width, (count - i) * size.Height);
    buttons[i]->setRelativePosition(irr::core::recti(panel.LowerRightCorner - corner, size));
    buttons[i]->setVisible(true);
  }
  shownAt = nowMilliseconds;
}

void ViewButtons::hide() {
  for (const auto& button : buttons) button->setVisible(false);
  shownAt.reset();
}

// Hidden buttons are never idle. After exactly 3000 milliseconds they still stay; one more and
// they are idle.
bool ViewButtons::isIdle(std::uint64_t nowMilliseconds) const {
  constexpr std::uint64_t patience = 3000;
  return shownAt && nowMilliseconds - *shownAt > patience;
}

std::optional<ViewButtons::Button> ViewButtons::find(const irr::gui::IGUIElement* element) const {
  for (std::size_t i = 0; i < buttons.size(); ++i)
    if (buttons[i].get() == element) return Button(i);
  return std::nullopt;
}
