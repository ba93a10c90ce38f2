/*
 * Lays out buttons with gaps between them in a scrolling column and lets the arrow keys move
 * through them. The engine's focus is the only memory of the marked button: moveFocus sets it and
 * scrolls to it, and drawBackground looks it up to draw the frame. Other events go to the base
 * class.
 */
#include "dialogs/ChoiceList.h"

#include <algorithm>

#include "gui/elements/widgets/BeautifulGUIButton.h"
#include "gui/elements/widgets/BeautifulGUIText.h"
#include "gui/elements/widgets/EmptyGUIElement.h"
#include "gui/skin/StandardExtensions.h"

using engine::adopt;
using irr::core::recti;
using irr::gui::IGUIElement;

ChoiceList::ChoiceList(irr::gui::IGUIEnvironment* gui, IGUIElement* parent, const recti& place, Row row)
    : AggregateGUIElement(gui, 1, 1, 1, 1, false, false, true, {}, {}, false, noPane, nullptr, parent, place),
      row(row) {
  addGap();
}

void ChoiceList::addGap() {
  // The element takes its size as a share of the list's height: a gap of 10 pixels in a list of
  // 400 is 0.025. The list's height therefore mustn't be 0.
  const float space = float(row.gap) / RelativeRect.getHeight();
  addSubElement(adopt(new EmptyGUIElement(Environment, space, 1, space, 1, false, false, noPane)));
}

IGUIElement* ChoiceList::addButton(const std::wstring& caption, irr::video::SColor colour, irr::s32 style) {
  const auto text =
      adopt(new BeautifulGUIText(caption.c_str(), colour, 0, nullptr, true, true, Environment, 1, noPane, 1));
  const auto button = adopt(new BeautifulGUIButton(Environment, float(row.height) / RelativeRect.getHeight(),
                                                   1, false, true, false, {text}, {}, style));
  addSubElement(button);
  addGap();
  buttons.push_back(button.get());
  return button.get();
}

bool ChoiceList::handleEvent(const irr::SEvent& event) {
  const irr::SEvent::SKeyInput& key = event.KeyInput;
  const bool isArrow = event.EventType == irr::EET_KEY_INPUT_EVENT && key.PressedDown &&
                       (key.Key == irr::KEY_UP || key.Key == irr::KEY_DOWN);
  // Without buttons the arrow keys go to the base class too, as moveFocus needs at least one.
  if (!isArrow || buttons.empty()) return AggregateGUIElement::handleEvent(event);
  moveFocus(key.Key == irr::KEY_UP ? -1 : 1);
  return true;
}

int ChoiceList::findFocused() const {
  const auto focused = std::ranges::find(buttons, Environment->getFocus());
  return focused == buttons.end() ? -1 : int(focused - buttons.begin());
}

void ChoiceList::moveFocus(int step) {
  // With no button marked, findFocused gives -1, so the down key leads to 0 and the up key to -2,
  // which is raised to 0: both mark the first button. At either end the mark stays where it is.
  IGUIElement* button = buttons[std::clamp(findFocused() + step, 0, int(buttons.size()) - 1)];
  Environment->setFocus(button);
  // Keeps one gap free above and below the button, so that its frame is in view as well.
  scrollIntoView(button, AbsoluteRect.UpperLeftCorner.Y + row.gap, AbsoluteRect.LowerRightCorner.Y - row.gap);
}

void ChoiceList::drawBackground() {
  AggregateGUIElement::drawBackground();
  const int focused = findFocused();
  if (focused < 0) return;
  // The frame takes half the gap and so doesn't touch the next button.
  const int rim = row.gap / 2;
  const recti button = buttons[focused]->getAbsolutePosition();
  // The clip grows only sideways, where the frame reaches beyond the list. Above and below, a
  // button that is partly scrolled out has its frame cut off with it.
  recti clip = AbsoluteClippingRect;
  clip.UpperLeftCorner.X -= rim;
  clip.LowerRightCorner.X += rim;
  irr::gui::IGUISkin* skin = Environment->getSkin();
  skin->draw2DRectangle(this, skin->getColor(irr::gui::EGDC_HIGH_LIGHT),
                        recti(button.UpperLeftCorner - rim, button.LowerRightCorner + rim), &clip);
}
