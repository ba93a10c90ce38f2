#pragma once

#include <string>

#include "gui/draw/MeshBuffer2D.h"

class FlexibleFont;

// A text that stays on the screen, as large as its place allows. It's laid out when it or the font changes.
class FittedText {
 public:
  explicit FittedText(irr::video::SColor colour) : colour(colour) {}

  // In the middle of the place.
  void draw(FlexibleFont& font, const std::wstring& text, const irr::core::recti& place);

 private:
  void layOut(FlexibleFont& newFont, const std::wstring& newText);

  irr::video::SColor colour;
  std::wstring text;
  const FlexibleFont* font = nullptr;  // that the text is laid out for
  MeshBuffer2D mesh;
  irr::core::dimension2du size;  // in font texels
};
