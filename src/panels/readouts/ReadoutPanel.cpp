/*
 * Draws a read-out afresh on each call of render: first the tinted frame, then caption and value
 * over it, both asked anew of the type.
 */
#include "panels/readouts/ReadoutPanel.h"

#include "panels/IPanelContext.h"
#include "panels/readouts/ReadoutFrame.h"

using irr::core::recti;
using irr::video::SColor;

ReadoutPanel::ReadoutPanel(IPanelContext* context, SColor colour, const ReadoutType& type)
    : context(*context),
      type(type),
      colour(colour),
      frame(getReadoutFrame(*context)),
      caption(getCaptionColour(colour)),
      value(valueColour) {}

void ReadoutPanel::render(recti viewport) {
  frame->drawButton(viewport, nullptr, colour);
  FlexibleFont* font = context.getFlexibleFont();
  // Without a font the frame is still drawn, but no text.
  if (!font) return;
  caption.draw(*font, type.caption(context), getCaptionPlace(viewport));
  value.draw(*font, type.value(context).value_or(L"n/A"), getValuePlace(viewport));
}
