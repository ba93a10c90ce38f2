#pragma once

#include "gui/text/FlexibleFont.h"

// Draws texts in another size for a while.
class FontScale {
 public:
  FontScale(FlexibleFont& font, irr::f32 scale) : font(font), previous(font.getDefaultScale()) {
    font.setDefaultScale({scale, scale});
  }
  // The largest at which the text fits the box.
  FontScale(FlexibleFont& font, const wchar_t* text, const irr::core::dimension2du& box)
      : FontScale(font, font.calculateOptimalScale(text, box, -1)) {}
  ~FontScale() { font.setDefaultScale(previous); }
  FontScale(const FontScale&) = delete;
  FontScale& operator=(const FontScale&) = delete;

 private:
  FlexibleFont& font;
  const irr::core::vector2df previous;
};
