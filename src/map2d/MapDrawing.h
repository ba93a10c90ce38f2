// Small drawing functions that several parts of the map use. Points count from the corner of the viewport.
#pragma once

#include <string>

#include "engine/Engine.h"

class ICommonAppContext;
namespace units {
class UnitConverter;
}

// Draws a square picture centred on the point and turned clockwise by `direction`, in degrees. Draws nothing
// if `picture` is null.
void drawSymbol(ICommonAppContext& app, irr::video::ITexture* picture, const irr::core::vector2df& centre,
                irr::f32 size, double direction = 0, irr::video::SColor tint = 0xFFFFFFFF);
void fillBox(ICommonAppContext& app, const irr::core::recti& box, irr::video::SColor colour);
// Draws the text in the middle of the box, with the font's present size.
void drawCentredText(ICommonAppContext& app, const std::wstring& text, const irr::core::recti& box,
                     irr::video::SColor colour);
irr::core::dimension2di measureText(ICommonAppContext& app, const std::wstring& text);

// Distances on the map are marked in kilometres for a pilot with metric units, else in nautical miles.
struct MapUnit {
  explicit MapUnit(const units::UnitConverter& units);
  double metres;
  const wchar_t* label;
};
