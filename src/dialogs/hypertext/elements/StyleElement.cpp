/*
 * Changes the style on its way to the child and otherwise passes layout and drawing straight
 * through. It keeps no place of its own: the child's is the result.
 */
#include "dialogs/hypertext/elements/StyleElement.h"

#include <cstdio>

namespace hypertext {

irr::core::recti StyleElement::layOutForWidth(const Style& style, int width) {
  Style changed = style;
  // The scale builds on the outer one, so nested sizes multiply, while colour and alignment
  // replace the outer values.
  changed.scale *= sizeAfter(sizeStep);
  changed.colour = colour;
  changed.isCentred = isCentred;
  return child->layOutForWidth(changed, width);
}

void StyleElement::render(const irr::core::vector2di& corner, const irr::core::recti& clip,
                          const Touch& touch) {
  child->render(corner, clip, touch);
}

std::string StyleElement::toHTML() const {
  char font[80];
  std::snprintf(font, sizeof font, "<font color=\"#%02x%02x%02x\"", colour.getRed(), colour.getGreen(),
                colour.getBlue());
  // Step 1 becomes +2 and step -1 becomes -2, whose sign comes from the number itself.
  std::string html = font;
  // The sizes of HTML lie closer together than the steps of a page.
  if (sizeStep != 0)
    html += " size=\"" + std::string(sizeStep > 0 ? "+" : "") + std::to_string(2 * sizeStep) + "\"";
  html += ">\n" + child->toHTML() + "</font>\n";
  return isCentred ? "<div align=\"center\">\n" + html + "</div>\n" : html;
}

void StyleElement::print(int depth) const {
  std::printf("%sStyle: \n", std::string(depth, '-').c_str());
  child->print(depth + 1);
}

}  // namespace hypertext
