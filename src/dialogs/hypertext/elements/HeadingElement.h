/*
 * Declares an element that wraps one other, passes layout and drawing on to it, and adds a line of
 * its own.
 */
#pragma once

#include <memory>

#include "dialogs/hypertext/elements/IDocElement.h"

namespace hypertext {

// A heading: large, centred and underlined.
class HeadingElement : public IDocElement {
 public:
  HeadingElement(irr::video::IVideoDriver* driver, std::unique_ptr<IDocElement> child)
      : driver(driver), child(std::move(child)) {}

  irr::core::recti layOutForWidth(const Style& style, int width) override;
  void render(const irr::core::vector2di& corner, const irr::core::recti& clip, const Touch& touch) override;
  std::string toHTML() const override;
  void print(int depth) const override;

 private:
  irr::video::IVideoDriver* driver;
  std::unique_ptr<IDocElement> child;
  // Colour and place come from the latest layout, and render uses them for the line.
  irr::video::SColor colour;
  irr::core::recti place;
};

}  // namespace hypertext
