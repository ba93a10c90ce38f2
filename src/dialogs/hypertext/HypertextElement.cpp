#include "dialogs/hypertext/HypertextElement.h"

#include <algorithm>

using irr::core::recti;
using irr::gui::IGUIElement;

HypertextElement::HypertextElement(irr::IrrlichtDevice* device, const recti& rect, const ButtonBar& bar,
                                   const std::string& folder, IGUIElement* parent,
                                   const hypertext::Style* style, irr::s32 id)
    : IGUIElement(irr::gui::EGUIET_ELEMENT, device->getGUIEnvironment(), parent, id, rect),
      barHeight(bar.height),
      style(style ? *style
                  : hypertext::Style{.colour = Environment->getSkin()->getColor(irr::gui::EGDC_BUTTON_TEXT)}),
      document(device, folder) {
  if (barHeight > 0) addButtons(bar);
}

void HypertextElement::addButtons(const ButtonBar& bar) {
  const int width = RelativeRect.getWidth(), gap = width / 20;
  const int buttonWidth = std::min((width - (BUTTON_COUNT - 1) * gap) / BUTTON_COUNT, bar.maxButtonWidth);
  const wchar_t* const captions[] = {L"<", L">", L"+", L"-", L"1"};
  for (int i = 0; i < BUTTON_COUNT; ++i) {
    const int left = i * (buttonWidth + gap), right = i == NORMAL_SIZE ? width : left + buttonWidth;
    buttons[i] = Environment->addButton(recti(left, 0, right, barHeight), this, -1, captions[i]);
  }
}

recti HypertextElement::getDocumentArea() const {
  recti area = AbsoluteRect;
  area.UpperLeftCorner.Y += barHeight;
  return area;
}

void HypertextElement::draw() {
  if (!isVisible()) return;
  irr::gui::IGUISkin* skin = Environment->getSkin();
  const recti area = getDocumentArea();
  skin->draw3DSunkenPane(this, skin->getColor(irr::gui::EGDC_3D_HIGH_LIGHT), false, true, area,
                         &AbsoluteClippingRect);
  const int rim = skin->getSize(irr::gui::EGDS_TEXT_DISTANCE_X);
  document.render(style, recti(area.UpperLeftCorner + rim, area.LowerRightCorner - rim));
  IGUIElement::draw();
}

bool HypertextElement::OnEvent(const irr::SEvent& event) {
  if (event.EventType == irr::EET_MOUSE_INPUT_EVENT) {
    document.getView().processEvent(event, getDocumentArea());
    if (getDocumentArea().isPointInside({event.MouseInput.X, event.MouseInput.Y})) return true;
  }
  const bool isClick =
      event.EventType == irr::EET_GUI_EVENT && event.GUIEvent.EventType == irr::gui::EGET_BUTTON_CLICKED;
  if (isClick) handleButton(event.GUIEvent.Caller);
  return IGUIElement::OnEvent(event);
}

void HypertextElement::handleButton(const IGUIElement* button) {
  hypertext::PageView& view = document.getView();
  switch (std::ranges::find(buttons, button) - buttons.begin()) {
    case BACK:
      return document.Backwards();
    case FORWARD:
      return document.Forwards();
    case LARGER:
      return view.setZoom(view.getZoom() + 1);
    case SMALLER:
      return view.setZoom(view.getZoom() - 1);
    case NORMAL_SIZE:
      return view.setZoom(0);
  }
}
