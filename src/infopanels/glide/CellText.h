#pragma once

#include <string>

#include "gui/text/FontScale.h"

// Draws a text in the middle of a cell, as large as the text `model` would fit there. So neighbouring cells
// have one size of letters, and a figure keeps its size while it changes. Only a text that is longer than the
// model gets smaller.
inline void drawCellText(FlexibleFont& font, const std::wstring& text, const wchar_t* model,
                         const irr::core::recti& cell, irr::video::SColor colour) {
  if (cell.getWidth() <= 0 || cell.getHeight() <= 0) return;
  const irr::core::dimension2du box(cell.getWidth() * 92 / 100, cell.getHeight() * 85 / 100);
  const bool isLonger = font.getDimension(text.c_str()).Width > font.getDimension(model).Width;
  const FontScale scale(font, isLonger ? text.c_str() : model, box);
  font.draw(text.c_str(), cell, colour, true, true);
}
