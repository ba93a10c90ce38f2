#pragma once

#include "gui/text/FlexibleFont.h"

// Changes the size in which a font draws texts, while the object exists.
class FontScale {
 public:
  // `factor` times as large as before.
  FontScale(FlexibleFont& font, irr::f32 factor) : font(font), previous(font.getDefaultScale()) {
    font.setDefaultScale(previous * factor);
  }
  // The largest size at which the text fits the box.
  FontScale(FlexibleFont& font, const wchar_t* text, const irr::core::dimension2du& box)
      : font(font), previous(font.getDefaultScale()) {
    const irr::f32 scale = font.calculateOptimalScale(text, box, -1);
    font.setDefaultScale({scale, scale});
  }
  // The same for a text of that size, in font texels.
  FontScale(FlexibleFont& font, const irr::core::dimension2du& textSize, const irr::core::dimension2du& box)
      : font(font), previous(font.getDefaultScale()) {
    const irr::f32 scale = getFittingScale(textSize, box);
    font.setDefaultScale({scale, scale});
  }
  ~FontScale() { font.setDefaultScale(previous); }
  FontScale(const FontScale&) = delete;
  FontScale& operator=(const FontScale&) = delete;

 private:
  FlexibleFont& font;
  const irr::core::vector2df previous;
};
