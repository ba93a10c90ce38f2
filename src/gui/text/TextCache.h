#pragma once

#include <compare>
#include <functional>
#include <map>
#include <string>

#include "gui/draw/Drawer2D.h"

// Keeps the texts that a font drew last, so that one that stays on the screen is laid out once.
class TextCache {
 public:
  // All that the mesh depends on.
  struct Key {
    std::wstring text;
    bool centredLines;
    irr::u32 colour;
    irr::s32 tabSize;
    irr::f32 italicGradient;
    irr::video::E_MATERIAL_TYPE materialType;
    auto operator<=>(const Key&) const = default;
  };
  struct LaidOutText {
    MeshBuffer2D mesh;
    irr::core::dimension2du size;  // in font texels
  };

  // Valid until the next call. `layOut` fills a text that isn't known yet.
  LaidOutText& get(const Key& key, const std::function<void(LaidOutText&)>& layOut);

 private:
  using Texts = std::map<Key, LaidOutText>;

  // When the first is full it replaces the second: what wasn't drawn meanwhile is forgotten.
  Texts recent, older;
  size_t recentCharacters = 0;
};
