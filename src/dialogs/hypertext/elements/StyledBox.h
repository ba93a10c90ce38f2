#pragma once

#include "dialogs/hypertext/elements/IDocElement.h"

namespace hypertext {

// The width of a style's frame on each side, in pixels.
constexpr int frameWidth = 3;

irr::video::SColor chooseBackground(const Style& style, const irr::core::recti& box, const Touch& touch);
void drawFrame(irr::video::IVideoDriver* driver, const Style& style, const irr::core::recti& box,
               const irr::core::recti& clip);

}  // namespace hypertext
