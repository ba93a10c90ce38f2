/*
 * Gives a row or column of elements the look of a button and turns a tap into a click event for
 * the parent. The layout of the elements is left to the container that it derives from.
 */
#include "gui/elements/widgets/BeautifulGUIButton.h"

#include "gui/TellParent.h"

// Space and aspect ratio are each passed twice, so the base class gets the same values in both
// pairs.
BeautifulGUIButton::BeautifulGUIButton(irr::gui::IGUIEnvironment* environment, irr::f32 recommendedSpace,
                                       irr::f32 aspectRatio, bool maintainAspectRatio, bool alongX,
                                       bool scrollable, const Elements& subElements,
                                       const Elements& activatedSubElements, irr::s32 id, void* data,
                                       irr::gui::IGUIElement* parent, const irr::core::recti& rectangle)
    : Tappable(environment, recommendedSpace, aspectRatio, recommendedSpace, aspectRatio, maintainAspectRatio,
               alongX, scrollable, subElements, activatedSubElements, false, id, data, parent, rectangle) {}

void BeautifulGUIButton::onTap() { tellParent(this, irr::gui::EGET_BUTTON_CLICKED); }

void BeautifulGUIButton::drawBackground() {
  // The container's own drawBackground isn't called from here, so this override calls prepareFrame
  // itself, before it draws the pane.
  prepareFrame();
  irr::gui::IGUISkin* skin = Environment->getSkin();
  // The skin receives the button itself, and so can look up the id that chooses the style.
  if (isPressed())
    skin->draw3DButtonPanePressed(this, AbsoluteRect, &AbsoluteClippingRect);
  else
    skin->draw3DButtonPaneStandard(this, AbsoluteRect, &AbsoluteClippingRect);
}
