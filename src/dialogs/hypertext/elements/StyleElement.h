/*
 * Declares a wrapper that takes no room and draws nothing itself; it affects its child only
 * through the style given at layout.
 */
#pragma once

#include <memory>

#include "dialogs/hypertext/elements/IDocElement.h"

namespace hypertext {

// Gives its child a colour, a size and an alignment.
class StyleElement : public IDocElement {
 public:
  StyleElement(std::unique_ptr<IDocElement> child, int sizeStep, irr::video::SColor colour, bool isCentred)
      : child(std::move(child)), sizeStep(sizeStep), colour(colour), isCentred(isCentred) {}

  irr::core::recti layOutForWidth(const Style& style, int width) override;
  void render(const irr::core::vector2di& corner, const irr::core::recti& clip, const Touch& touch) override;
  std::string toHTML() const override;
  void print(int depth) const override;

 private:
  std::unique_ptr<IDocElement> child;
  // Steps from the surrounding size, negative for smaller. At 0 toHTML writes no size.
  int sizeStep;
  irr::video::SColor colour;
  bool isCentred;
};

}  // namespace hypertext
