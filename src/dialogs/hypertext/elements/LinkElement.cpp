/*
 * Draws a child on a button and opens a page when the button is tapped. layOutForWidth sets the
 * button's place and centres the child in it; render does both the drawing and the reaction to the
 * finger, since the touch comes with each frame. A tap is thus only noticed while the button is
 * being drawn.
 */
#include "dialogs/hypertext/elements/LinkElement.h"

#include <algorithm>
#include <cstdio>

#include "gui/text/FontScale.h"

using irr::core::recti;

namespace hypertext {

LinkElement::LinkElement(irr::gui::IGUIEnvironment* gui, OpenPage open, std::string target,
                         std::unique_ptr<IDocElement> child)
    : gui(gui), open(std::move(open)), target(std::move(target)), child(std::move(child)) {
  constexpr double shareOfScreen = 0.0125;
  // A screen 800 pixels high gives a margin of 10.
  margin = int(gui->getVideoDriver()->getScreenSize().Height * shareOfScreen);
}

recti LinkElement::layOutForWidth(const Style& wanted, int width) {
  style = wanted;
  // The child inherits the skin's colour for button text instead of the page's, and drawLoading
  // uses it too.
  style.colour = gui->getSkin()->getColor(irr::gui::EGDC_BUTTON_TEXT);
  style.isCentred = true;
  const int childHeight = child->layOutForWidth(style, width - 2 * margin).getHeight();
  // The button is never too low for a finger.
  const int height =
      std::max(childHeight + 2 * margin, gui->getSkin()->getSize(irr::gui::EGDS_BUTTON_HEIGHT));
  // Centres the child when the least height wins: 30 in a button of 60 starts at 15.
  childCorner.set(margin, (height - childHeight) / 2);
  return place = recti(0, 0, width, height);
}

void LinkElement::render(const irr::core::vector2di& corner, const recti& clip, const Touch& touch) {
  const recti button = place + corner;
  if (!button.isRectCollided(clip)) return;
  // The clip counts as well, so a part that is scrolled out of view doesn't react.
  const bool isTouched = button.isPointInside(touch.place) && clip.isPointInside(touch.place);
  const bool isPressed = isTouched && touch.state == Touch::PRESSED;
  if (isPressed)
    gui->getSkin()->draw3DButtonPanePressed(nullptr, button, &clip);
  else
    gui->getSkin()->draw3DButtonPaneStandard(nullptr, button, &clip);

  if (isTouched && touch.state == Touch::TAPPED) {
    open(target);
    drawLoading(button, clip);
  } else {
    // The content moves one pixel right and down along with the pressed button.
    child->render(corner + childCorner + (isPressed ? 1 : 0), clip, touch);
  }
}

void LinkElement::drawLoading(const recti& button, const recti& clip) {
  if (!style.font) return;
  const FontScale size(*style.font, style.scale);
  style.font->draw(L"Loading...", button, style.colour, true, true, &clip);
}

std::string LinkElement::toHTML() const {
  // Cuts the target at its first dot, so page.aml becomes page.html; without a dot the whole
  // target stays.
  return "<div align=\"center\"><a href=\"" + target.substr(0, target.find('.')) +
         ".html\" class=\"Button\">" + child->toHTML() + "</a></div>";
}

void LinkElement::print(int depth) const {
  std::printf("%sLink: %s\n", std::string(depth, '-').c_str(), target.c_str());
  child->print(depth + 1);
}

}  // namespace hypertext
