/*
 * Draws the battery as layers of pictures in one place: shadow, cell, outline and, for some
 * states, a sign on top. The cell is drawn in two parts, the left one in a colour for the fill and
 * the rest in white. Wrapping, colour and texture coordinates stay set in the drawer, so they are
 * set back after use.
 */
#include "panels/readouts/BatterySymbol.h"

#include <algorithm>
#include <cmath>

#include "gui/EngineHelpers.h"
#include "gui/ICommonAppContext.h"
#include "gui/draw/Drawer2D.h"
#include "sensors/manager/BatteryMonitor.h"

using irr::core::recti;
using irr::video::SColor;

static constexpr irr::u32 white = 0xFFFFFFFF;

BatterySymbol::BatterySymbol(ICommonAppContext& context)
    : drawer(*context.getDrawer()),
      shadow(getPictureTexture(context, "media/battery2Shadow.png")),
      cell(getPictureTexture(context, "media/battery2Color.png")),
      outline(getPictureTexture(context, "media/battery2Light.png")),
      charging(getPictureTexture(context, "media/battery2Charging.png")),
      unknown(getPictureTexture(context, "media/battery2Unknown.png")) {}

void BatterySymbol::draw(const recti& place, int state, double fill) const {
  drawer.setTextureWrap(irr::video::ETC_CLAMP_TO_EDGE, irr::video::ETC_CLAMP_TO_EDGE);
  drawer.draw(shadow, place);
  // A battery that isn't found is drawn empty, whatever `fill` holds.
  drawCell(place, state == BatteryMonitor::NOT_FOUND ? 0 : fill);
  drawer.draw(outline, place);
  if (state == BatteryMonitor::NOT_FOUND) drawer.draw(unknown, place);
  if (state == BatteryMonitor::EXTERNAL_POWER) drawer.draw(charging, place);
  drawer.setTextureWrap(irr::video::ETC_REPEAT, irr::video::ETC_REPEAT);
}

// Red up to a fifth, yellow at the half, green from four fifths.
static SColor getFillColour(double fill) {
  // A channel goes from 0 to 255 within 0.3 of fill: at 0.7 red is 0.1 * 850 = 85, while green is
  // cut to 255.
  constexpr double steepness = 255 / 0.3;
  const auto channel = [](double value) { return irr::u32(std::clamp(std::round(value), 0., 255.)); };
  return {255, channel((0.8 - fill) * steepness), channel((fill - 0.2) * steepness), 0};
}

void BatterySymbol::drawCell(const recti& place, double fill) const {
  // At a width of 200 and a fill of 0.25 the left part is 50 wide and shows the picture from 0 to
  // 0.25; the right part goes on from there.
  const int filledWidth = std::lround(place.getWidth() * fill);
  const auto drawPart = [&](int left, int right, SColor colour) {
    const irr::f32 from = irr::f32(left) / place.getWidth(), to = irr::f32(right) / place.getWidth();
    const irr::core::vector2df corners[] = {{from, 0}, {to, 0}, {from, 1}, {to, 1}};
    drawer.setTextureCoordinates(corners);
    drawer.setColor(colour);
    drawer.draw(cell, recti(place.UpperLeftCorner.X + left, place.UpperLeftCorner.Y,
                            place.UpperLeftCorner.X + right, place.LowerRightCorner.Y));
  };
  drawPart(0, filledWidth, getFillColour(fill));
  // White comes last, so that the outline and signs drawn next aren't tinted.
  drawPart(filledWidth, place.getWidth(), white);
  drawer.setTextureCoordinates();
}
