#include "dialogs/ChoiceList.h"

#include <algorithm>

#include "gui/elements/BeautifulGUIButton.h"
#include "gui/elements/BeautifulGUIText.h"
#include "gui/elements/EmptyGUIElement.h"

using engine::adopt;
using irr::core::recti;
using irr::gui::IGUIElement;

static constexpr irr::s32 noPane = 4;

ChoiceList::ChoiceList(irr::gui::IGUIEnvironment* gui, IGUIElement* parent, const recti& place, Row row)
    : AggregateGUIElement(gui, 1, 1, 1, 1, false, false, true, {}, {}, false, noPane, nullptr, parent, place),
      row(row) {
  addGap();
}

void ChoiceList::addGap() {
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
  if (event.EventType != irr::EET_KEY_INPUT_EVENT || !event.KeyInput.PressedDown || buttons.empty())
    return AggregateGUIElement::handleEvent(event);
  switch (event.KeyInput.Key) {
    case irr::KEY_UP:
      mark(marked - 1);
      return true;
    case irr::KEY_DOWN:
      mark(marked + 1);
      return true;
    case irr::KEY_RETURN:
      if (marked >= 0) press(buttons[marked]);
      return true;
    default:
      return AggregateGUIElement::handleEvent(event);
  }
}

void ChoiceList::mark(int index) {
  marked = std::clamp(index, 0, int(buttons.size()) - 1);
  scrollIntoView(buttons[marked], AbsoluteRect.UpperLeftCorner.Y + row.gap,
                 AbsoluteRect.LowerRightCorner.Y - row.gap);
}

void ChoiceList::press(IGUIElement* button) {
  irr::SEvent click{};
  click.EventType = irr::EET_GUI_EVENT;
  click.GUIEvent = {button, nullptr, irr::gui::EGET_BUTTON_CLICKED};
  button->getParent()->OnEvent(click);
}

void ChoiceList::drawBackground() {
  AggregateGUIElement::drawBackground();
  if (marked < 0) return;
  const int rim = row.gap / 2;
  const recti button = buttons[marked]->getAbsolutePosition();
  recti clip = AbsoluteClippingRect;
  clip.UpperLeftCorner.X -= rim;
  clip.LowerRightCorner.X += rim;
  irr::gui::IGUISkin* skin = Environment->getSkin();
  skin->draw2DRectangle(this, skin->getColor(irr::gui::EGDC_HIGH_LIGHT),
                        recti(button.UpperLeftCorner - rim, button.LowerRightCorner + rim), &clip);
}
