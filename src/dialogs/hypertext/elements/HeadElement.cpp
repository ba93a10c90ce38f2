/*
 * Draws a child enlarged by 1.3 and centred, with a line under it. The line's place and colour are
 * kept by calcRelativeViewPort, which must therefore run before render.
 */
#include "dialogs/hypertext/elements/HeadElement.h"

#include <cstdio>

using irr::core::recti;

namespace hypertext {

recti HeadElement::calcRelativeViewPort(const Style& style, int width) {
  constexpr irr::f32 size = 1.3f;
  Style large = style;
  large.scale *= size;
  large.isCentred = true;
  colour = style.colour;
  return place = child->calcRelativeViewPort(large, width);
}

void HeadElement::render(const irr::core::vector2di& corner, const recti& clip, const Touch& touch) {
  child->render(corner, clip, touch);
  recti line = place + corner;
  // Leaves the lowest row of pixels: a place from 10 to 50 gives a line from 49 to 50.
  line.UpperLeftCorner.Y = line.LowerRightCorner.Y - 1;
  driver->draw2DRectangle(colour, line, &clip);
}

std::string HeadElement::toHTML() const {
  return "<div align=\"center\"><u><h1>\n" + child->toHTML() + "</h1></u></div>\n";
}

void HeadElement::print(int depth) const {
  std::printf("%sHEAD:\n", std::string(depth, '-').c_str());
  child->print(depth + 1);
}

}  // namespace hypertext
