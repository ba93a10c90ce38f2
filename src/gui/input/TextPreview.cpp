/*
 * Shows an edit box's text in black on a filled rectangle.
 */
#include "gui/input/TextPreview.h"

#include "gui/input/EditType.h"
#include "gui/text/FlexibleFont.h"

void drawTextPreview(irr::video::IVideoDriver* driver, const irr::gui::IGUIEditBox* box, FlexibleFont& font,
                     const irr::core::recti& place, irr::video::SColor colour) {
  // Null is allowed, so the result of focusedEditBox can be passed on directly.
  if (!box || box->getID() == MULTILINE_STRING_EDIT || box->isPasswordBox()) return;
  const irr::video::SColor black(0xFF000000);
  // Filled first, or it would cover the text.
  driver->draw2DRectangle(colour, place);
  font.draw(box->getText(), place, black, true, true, &place);
}
