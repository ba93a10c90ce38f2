/*
 * Stands in for a real font where a test checks which texts are drawn and where. Sizes follow from
 * the number of characters alone, so a layout can be worked out by hand: "abc" is 30 wide and 20
 * high.
 */
#pragma once

#include <cwchar>
#include <string>
#include <vector>

#include "engine/Engine.h"

// A font that draws nothing, but records the texts. All its letters have the same size.
class RecordingFont : public irr::gui::IGUIFont {
 public:
  static constexpr int letterWidth = 10, height = 20;

  struct Line {
    std::wstring text;
    irr::core::recti place;
  };
  // In the order of drawing; it grows until the test clears it.
  std::vector<Line> lines;

  void draw(const irr::core::stringw& text, const irr::core::recti& position, irr::video::SColor, bool, bool,
            const irr::core::recti*) override {
    // The text is copied, so it outlives the caller's string.
    lines.push_back({text.c_str(), position});
  }
  irr::core::dimension2du getDimension(const wchar_t* text) const override {
    return irr::core::dimension2du(letterWidth * std::wcslen(text), height);
  }
  irr::s32 getCharacterFromPos(const wchar_t*, irr::s32) const override { return 0; }
  void setKerningWidth(irr::s32) override {}
  void setKerningHeight(irr::s32) override {}
  irr::s32 getKerningWidth(const wchar_t*, const wchar_t*) const override { return 0; }
  irr::s32 getKerningHeight() const override { return 0; }
  void setInvisibleCharacters(const wchar_t*) override {}
};
