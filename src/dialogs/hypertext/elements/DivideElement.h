#pragma once

#include <memory>
#include <vector>

#include "dialogs/hypertext/elements/IDocElement.h"

namespace hypertext {

// Elements below each other, or beside each other in columns of the same width.
class DivideElement : public IDocElement {
 public:
  DivideElement(std::vector<std::unique_ptr<IDocElement>> children, bool isRows);

  irr::core::recti layOutForWidth(const Style& style, int width) override;
  void render(const irr::core::vector2di& corner, const irr::core::recti& clip, const Touch& touch) override;
  std::string toHTML() const override;
  void print(int depth) const override;

 private:
  struct Child {
    std::unique_ptr<IDocElement> element;
    irr::core::vector2di corner;
  };

  std::vector<Child> children;
  bool isRows;
  irr::core::recti place;
};

}  // namespace hypertext
