/*
 * Picks the background and draws the frame for elements with a styled box.
 */
#include "dialogs/hypertext/elements/StyledBox.h"

using irr::core::recti;

irr::video::SColor hypertext::chooseBackground(const Style& style, const recti& box, const Touch& touch) {
  // Inside the box, any state but PRESSED gives the hovered colour.
  if (!box.isPointInside(touch.place)) return style.background;
  return touch.state == Touch::PRESSED ? style.pressedBackground : style.hoveredBackground;
}

void hypertext::drawFrame(irr::video::IVideoDriver* driver, const Style& style, const recti& box,
                          const recti& clip) {
  const int left = box.UpperLeftCorner.X + 1, top = box.UpperLeftCorner.Y + 1,
            right = box.LowerRightCorner.X - 1, bottom = box.LowerRightCorner.Y - 1;
  // Four lines, each one pixel thick and one pixel inside the box: a box from 0 to 100 gets its
  // left line from 1 to 2.
  for (const recti& line : {recti(left, top, right, top + 1), recti(left, bottom - 1, right, bottom),
                            recti(left, top, left + 1, bottom), recti(right - 1, top, right, bottom)})
    driver->draw2DRectangle(style.colour, line, &clip);
}
