#pragma once

#include <compare>
#include <functional>
#include <map>
#include <string>

#include "gui/draw/Drawer2D.h"

// Keeps the texts that a font has drawn last, so that a text that stays on the screen is laid out only once.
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

  // The result is valid until the next call. `layOut` is called to fill in a text that isn't in the cache.
  LaidOutText& get(const Key& key, const std::function<void(LaidOutText&)>& layOut);

 private:
  using Texts = std::map<Key, LaidOutText>;

  // When `recent` is full, it becomes `older`, whose remaining texts are dropped: they haven't been drawn
  // since.
  Texts recent, older;
  size_t recentCharacters = 0;
};
