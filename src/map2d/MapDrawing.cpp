/*
 * Draws symbols, boxes and centred texts for the map, measures texts and picks the unit for
 * distances. The drawer keeps its colour between calls, so the functions that set it put it back
 * to white.
 */
#include "map2d/MapDrawing.h"

#include "core/units/UnitConverter.h"
#include "gui/ICommonAppContext.h"
#include "gui/draw/Drawer2D.h"
#include "gui/text/FlexibleFont.h"

using irr::core::recti;
using irr::video::SColor;

void drawSymbol(ICommonAppContext& app, irr::video::ITexture* picture, const irr::core::vector2df& centre,
                irr::f32 size, double direction, SColor tint) {
  if (!picture) return;
  Drawer2D& drawer = *app.getDrawer();
  drawer.setColor(tint);
  // The drawer's angle runs against `direction`, hence the minus sign. The origin of one half each
  // way makes the picture turn about its centre.
  drawer.draw(picture, centre, {size, size}, -direction, {0.5f, 0.5f});
  drawer.setColor(0xFFFFFFFF);
}

void fillBox(ICommonAppContext& app, const recti& box, SColor colour) {
  Drawer2D& drawer = *app.getDrawer();
  drawer.setColor(colour);
  drawer.draw(nullptr, box);
  drawer.setColor(0xFFFFFFFF);
}

void drawCentredText(ICommonAppContext& app, const std::wstring& text, const recti& box, SColor colour) {
  // The font takes points from the corner of the screen, not of the viewport.
  const recti viewport = app.getIrrlichtDevice()->getVideoDriver()->getViewPort();
  // In a viewport whose corner is at (400, 0), a box starting at (10, 20) is passed as (410, 20).
  // The viewport also clips the text. Without a font nothing is drawn.
  if (FlexibleFont* font = app.getFlexibleFont())
    font->draw(text.c_str(), box + viewport.UpperLeftCorner, colour, true, true, &viewport);
}

irr::core::dimension2di measureText(ICommonAppContext& app, const std::wstring& text) {
  const FlexibleFont* font = app.getFlexibleFont();
  // Without a font the size is zero both ways, so callers must cope with an empty text box.
  return font ? irr::core::dimension2di(font->getDimension(text.c_str())) : irr::core::dimension2di();
}

MapUnit::MapUnit(const units::UnitConverter& converter) {
  const unsigned unit = converter.getUnit(units::DISTANCE);
  // Any unit other than metres and kilometres leads to nautical miles.
  const bool isMetric = unit == units::METRES || unit == units::KILOMETRES;
  metres = units::UnitConverter::lengthFactors[units::METRES]
                                              [isMetric ? units::KILOMETRES : units::NAUTICAL_MILES];
  label = isMetric ? L"km" : L"NM";
}
