#pragma once

#include <array>
#include <optional>

#include "engine/Engine.h"

// How a button looks. A button gets its style by its element id, which is the style's index in the skin.
struct ButtonStyle {
  enum Style {
    NINE_PATCH,  // a raised button with round corners
    FLAT,        // one picture stretched over the whole button
  };
  // Top left, top right, bottom left, bottom right. Nine-patches only take the first.
  using CornerColours = std::array<irr::video::SColor, 4>;

  Style style = NINE_PATCH;
  std::optional<CornerColours> colours = {};
  irr::video::ITexture* icon = nullptr;  // the driver's
  std::optional<irr::video::SColor> textColour = {};
};
