#pragma once

#include "gui/text/FlexibleFont.h"

// Gives the font's letters a dark rim while the object exists, so that texts are legible on any background.
class RimmedFont {
 public:
  explicit RimmedFont(FlexibleFont& font)
      : font(font), edgeLevel(font.getDefaultEdgeLevel()), rim(font.getDefaultBorderSize()) {
    constexpr float width = 0.33f;  // in the unit of the font's distance field
    font.setDefaultEdgeLevel(edgeLevel - width);
    font.setDefaultBorderSize(width);
  }
  ~RimmedFont() {
    font.setDefaultEdgeLevel(edgeLevel);
    font.setDefaultBorderSize(rim);
  }
  RimmedFont(const RimmedFont&) = delete;
  RimmedFont& operator=(const RimmedFont&) = delete;

 private:
  FlexibleFont& font;
  float edgeLevel, rim;
};
