#pragma once

#include <array>
#include <optional>

#include "engine/Engine.h"

// How a button looks. A button's element id is the index of its style in the skin.
struct ButtonStyle {
  enum Style {
    NINE_PATCH,  // a raised button with round corners
    FLAT,        // one picture stretched over the whole button
  };
  // The colours of the corners: top left, top right, bottom left, bottom right. A NINE_PATCH only uses the
  // first.
  using CornerColours = std::array<irr::video::SColor, 4>;

  Style style = NINE_PATCH;
  std::optional<CornerColours> colours = {};
  irr::video::ITexture* icon = nullptr;  // owned by the driver
  std::optional<irr::video::SColor> textColour = {};
};
