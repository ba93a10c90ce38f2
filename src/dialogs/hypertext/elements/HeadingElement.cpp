/*
 * Lays out its child larger and centred, then underlines it when drawing. layOutForWidth stores
 * the child's place and the style's colour, and render relies on both, so a layout has to come
 * first.
 */
#include "dialogs/hypertext/elements/HeadingElement.h"

#include <cstdio>

using irr::core::recti;

namespace hypertext {

recti HeadingElement::layOutForWidth(const Style& style, int width) {
  constexpr irr::f32 size = 1.3f;
  Style large = style;
  // Multiplied, so the heading grows with the surrounding scale: 2 becomes 2.6.
  large.scale *= size;
  large.isCentred = true;
  colour = style.colour;
  return place = child->layOutForWidth(large, width);
}

void HeadingElement::render(const irr::core::vector2di& corner, const recti& clip, const Touch& touch) {
  child->render(corner, clip, touch);
  recti line = place + corner;
  line.UpperLeftCorner.Y = line.LowerRightCorner.Y - 1;
  driver->draw2DRectangle(colour, line, &clip);
}

std::string HeadingElement::toHTML() const {
  return "<div align=\"center\"><u><h1>\n" + child->toHTML() + "</h1></u></div>\n";
}

void HeadingElement::print(int depth) const {
  std::printf("%sHEAD:\n", std::string(depth, '-').c_str());
  child->print(depth + 1);
}

}  // namespace hypertext
