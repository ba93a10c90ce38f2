#pragma once

#include <string>

#include "dialogs/hypertext/Style.h"

namespace hypertext {

// The finger on a page, in one frame.
struct Touch {
  enum State { NONE, PRESSED, TAPPED };
  State state;
  irr::core::vector2di place;  // where it was last
};

// A part of a page, including its children.
class IDocElement {
 public:
  IDocElement() = default;
  IDocElement(const IDocElement&) = delete;
  IDocElement& operator=(const IDocElement&) = delete;
  virtual ~IDocElement() = default;

  // Lays the element out for that width. Gives its place, counted from the corner that `render` gets.
  virtual irr::core::recti layOutForWidth(const Style& style, int width) = 0;
  // Draws the part of the element that lies inside the clip.
  virtual void render(const irr::core::vector2di& corner, const irr::core::recti& clip,
                      const Touch& touch) = 0;
  virtual std::string toHTML() const = 0;
  // Writes the element and its children to the console, indented by the depth.
  virtual void print(int depth) const = 0;
};

}  // namespace hypertext
