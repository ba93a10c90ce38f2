#pragma once

#include <cmath>

#include "engine/Engine.h"

class FlexibleFont;

namespace hypertext {

// How texts and pictures are drawn. An element may pass a changed copy on to its children.
struct Style {
  FlexibleFont* font = nullptr;           // without one no text is measured or drawn
  irr::f32 scale = 1;                     // of the font's usual size
  irr::video::SColor colour{0xFF000000};  // of texts, frames and underlines
  irr::video::SColor background{0xFF000000}, hoveredBackground{0xFF000000}, pressedBackground{0xFF000000};
  bool hasBackground = false;  // a picture is tinted with it
  bool hasFrame = false;
  bool isCentred = false;

  bool operator==(const Style&) const = default;
};

// How many times larger a text is after so many steps of the page's zoom or a style's size.
inline irr::f32 sizeAfter(int steps) { return irr::f32(std::pow(1.1, steps)); }

}  // namespace hypertext
