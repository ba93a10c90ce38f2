/*
 * Flips the tick on a tap and reports it to the parent. Drawing puts the square at the left edge
 * and hands the rest of the rectangle to the inherited drawText.
 */
#include "gui/elements/widgets/BeautifulCheckBox.h"

#include <algorithm>

#include "gui/TellParent.h"

using irr::core::recti;

void BeautifulCheckBox::onTap() {
  // Changed before the parent is told, so that isChecked gives the new state while the event is
  // handled.
  checked = !checked;
  tellParent(this, irr::gui::EGET_CHECKBOX_CHANGED);
}

void BeautifulCheckBox::drawBackground() {
  const int side = Environment->getSkin()->getSize(irr::gui::EGDS_CHECK_BOX_WIDTH);
  // Centred in height: a square of 20 in an element 40 high has 10 pixels above it.
  const irr::core::vector2di corner =
      AbsoluteRect.UpperLeftCorner + irr::core::vector2di(0, (AbsoluteRect.getHeight() - side) / 2);
  drawSquare(recti(corner, irr::core::dimension2di(side, side)));

  constexpr int gap = 5;
  recti place = AbsoluteRect;
  // In an element narrower than square and gap, the text's place gets the width 0, not a negative
  // one.
  place.UpperLeftCorner.X = std::min(place.UpperLeftCorner.X + side + gap, place.LowerRightCorner.X);
  drawText(place);
}

void BeautifulCheckBox::drawSquare(const recti& square) {
  irr::gui::IGUISkin* skin = Environment->getSkin();
  // Being disabled goes before being pressed.
  const auto colour = !isEnabled()  ? irr::gui::EGDC_GRAY_EDITABLE
                      : isPressed() ? irr::gui::EGDC_FOCUSED_EDITABLE
                                    : irr::gui::EGDC_EDITABLE;
  skin->draw3DSunkenPane(this, skin->getColor(colour), false, true, square, &AbsoluteClippingRect);
  if (checked)
    skin->drawIcon(this, irr::gui::EGDI_CHECK_BOX_CHECKED, square.getCenter(), 0, 0, false,
                   &AbsoluteClippingRect);
}
