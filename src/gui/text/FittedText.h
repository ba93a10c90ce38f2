#pragma once

#include <string>

#include "gui/draw/MeshBuffer2D.h"

class FlexibleFont;

// A text that stays on the screen, as large as its place allows. It is only laid out again when the text or
// the font changes.
class FittedText {
 public:
  explicit FittedText(irr::video::SColor colour) : colour(colour) {}

  // Draws the text in the middle of the place.
  void draw(FlexibleFont& font, const std::wstring& text, const irr::core::recti& place);

 private:
  void layOut(FlexibleFont& newFont, const std::wstring& newText);

  irr::video::SColor colour;
  std::wstring text;
  const FlexibleFont* font = nullptr;  // the font that the text was laid out for
  MeshBuffer2D mesh;
  irr::core::dimension2du size;  // in font texels
};
