/*
 * Adds clicking to an aggregate element: each event goes to the tap state and then to the base
 * class, and a tap on an enabled, visible button tells the parent EGET_BUTTON_CLICKED. The same
 * tap state picks the pressed or the standard pane for the background.
 */
#include "gui/elements/BeautifulGUIButton.h"

BeautifulGUIButton::BeautifulGUIButton(irr::gui::IGUIEnvironment* environment, irr::f32 recommendedSpace,
                                       irr::f32 aspectRatio, bool maintainAspectRatio, bool alongX,
                                       bool scrollable, const Elements& subElements,
                                       const Elements& activatedSubElements, irr::s32 id, void* data,
                                       irr::gui::IGUIElement* parent, const irr::core::recti& rectangle)
    : AggregateGUIElement(environment, recommendedSpace, aspectRatio, recommendedSpace, aspectRatio,
                          maintainAspectRatio, alongX, scrollable, subElements, activatedSubElements, false,
                          id, data, parent, rectangle) {}

bool BeautifulGUIButton::handleEvent(const irr::SEvent& event) {
  // The tap comes first in the condition, so that it gets every event even while the button is
  // disabled or hidden.
  const bool isTapped = tap.handle(event, AbsoluteRect) && isEnabled() && engine::isTrulyVisible(this);
  const bool isHandled = AggregateGUIElement::handleEvent(event);
  if (!isTapped) return isHandled;
  tellParent(irr::gui::EGET_BUTTON_CLICKED);
  return true;
}

void BeautifulGUIButton::drawBackground() {
  prepareFrame();
  irr::gui::IGUISkin* skin = Environment->getSkin();
  if (tap.isPressed() && isEnabled())
    skin->draw3DButtonPanePressed(this, AbsoluteRect, &AbsoluteClippingRect);
  else
    skin->draw3DButtonPaneStandard(this, AbsoluteRect, &AbsoluteClippingRect);
}
