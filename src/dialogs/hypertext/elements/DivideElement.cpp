#include "dialogs/hypertext/elements/DivideElement.h"

#include <algorithm>
#include <cstdio>

using irr::core::recti;

namespace hypertext {

DivideElement::DivideElement(std::vector<std::unique_ptr<IDocElement>> elements, bool isRows)
    : isRows(isRows) {
  for (auto& element : elements) children.push_back({std::move(element), {}});
}

recti DivideElement::layOutForWidth(const Style& style, int width) {
  const int childWidth = isRows ? width : width / int(children.size());
  irr::core::vector2di corner;
  int height = 0;
  for (Child& child : children) {
    child.corner = corner;
    const int childHeight = child.element->layOutForWidth(style, childWidth).getHeight();
    height = std::max(height, corner.Y + childHeight);
    if (isRows)
      corner.Y += childHeight;
    else
      corner.X += childWidth;
  }
  return place = recti(0, 0, width, height);
}

void DivideElement::render(const irr::core::vector2di& corner, const recti& clip, const Touch& touch) {
  if (!(place + corner).isRectCollided(clip)) return;
  for (const Child& child : children) child.element->render(corner + child.corner, clip, touch);
}

std::string DivideElement::toHTML() const {
  const std::string begin = isRows ? "<tr><td>\n" : "<td>\n", end = isRows ? "</td></tr>\n" : "</td>\n";
  std::string cells;
  for (const Child& child : children) cells += begin + child.element->toHTML() + end;
  if (!isRows) cells = "<tr>\n" + cells + "</tr>\n";
  return "<table border=\"0\" align=\"center\" hspace=\"0\" vspace=\"0\" "
         "style=\"table-layout: fixed; width: 100%;\">\n" +
         cells + "</table>\n";
}

void DivideElement::print(int depth) const {
  std::printf("%sDivide: Row?:%i\n", std::string(depth, '-').c_str(), isRows);
  for (const Child& child : children) child.element->print(depth + 1);
}

}  // namespace hypertext
