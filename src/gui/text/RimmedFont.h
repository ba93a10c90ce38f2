#pragma once

#include "gui/text/FlexibleFont.h"

// Draws texts with a dark rim for a while, so that they are legible on any ground.
class RimmedFont {
 public:
  explicit RimmedFont(FlexibleFont& font)
      : font(font), fatness(font.getDefaultFatness()), rim(font.getDefaultBorderSize()) {
    constexpr float width = 0.33f;  // in the font's measure of distance
    font.setDefaultFatness(fatness - width);
    font.setDefaultBorderSize(width);
  }
  ~RimmedFont() {
    font.setDefaultFatness(fatness);
    font.setDefaultBorderSize(rim);
  }
  RimmedFont(const RimmedFont&) = delete;
  RimmedFont& operator=(const RimmedFont&) = delete;

 private:
  FlexibleFont& font;
  float fatness, rim;
};
