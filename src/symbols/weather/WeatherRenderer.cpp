/*
 * Draws a report in three layers: the wind first, then sky, precipitation and clouds over it, and
 * the ceiling's figures last. `render` fetches the condition anew and hands it with the same
 * `place` and `clip` to the three drawing methods, so nothing about the weather is kept between
 * calls. Pictures go through a viewport cut to `clip` and are shifted by its origin, while texts
 * go through `write`, which takes unshifted coordinates and passes `clip` to the font.
 */
#include "symbols/weather/WeatherRenderer.h"

#include <algorithm>
#include <cmath>

#include "core/math/Angles.h"
#include "core/units/UnitConverter.h"
#include "gui/ICommonAppContext.h"
#include "gui/draw/ClippedViewPort.h"
#include "gui/text/FontScale.h"
#include "gui/text/RimmedFont.h"
#include "symbols/ISymbolContext.h"

using irr::core::recti;
using irr::core::vector2di;

namespace {

// The speed that a barb stands for, and the speed from which the next barb takes over.
struct Barb {
  int knots;
  float belowKnots;
};
// Must stay sorted by `belowKnots`, because `drawWind` does a binary search in it. The limits lie
// midway between neighbours: 12 knots are below 12.5 and get the barb for 10, while 12.5 knots get
// the one for 15.
constexpr Barb barbSpeeds[] = {{0, 2.5f},   {5, 7.5f},   {10, 12.5f}, {15, 17.5f}, {20, 22.5f},
                               {25, 27.5f}, {30, 32.5f}, {35, 37.5f}, {40, 45},    {50, 55}};

}  // namespace

WeatherRenderer::WeatherRenderer(ISymbolContext& context)
    : context(context),
      app(context.getApp()),
      sun(app, "sun"),
      moon(app, "moon"),
      fog(app, "fog"),
      lightRain(app, "light_rain"),
      heavyRain(app, "heavy_rain"),
      snow(app, "snow"),
      lightning(app, "lightning"),
      anyBarb(app, "windAny") {
  // The order is that of the covers from FEW on, because `drawSky` uses the cover's distance from
  // FEW as the index.
  for (const char* cover : {"few", "scattered", "broken", "overcast"}) clouds.emplace_back(app, cover);
  // Same order as `barbSpeeds`, so that one index serves both.
  for (const Barb& barb : barbSpeeds) barbs.emplace_back(app, "wind" + std::to_string(barb.knots));
}

bool WeatherRenderer::hasContent(int elementIndex) const {
  return context.getSkyCondition(elementIndex).has_value();
}

void WeatherRenderer::render(int elementIndex, const recti& place, const recti& clip, double topTrack) {
  const std::optional<SkyCondition> sky = context.getSkyCondition(elementIndex);
  // The methods below rely on the font being there, so without one not even the pictures are
  // drawn.
  if (!sky || !app.getFlexibleFont()) return;
  drawWind(*sky, place, clip, topTrack);
  drawSky(*sky, place, clip);
  drawCeiling(*sky, place, clip);
}

// A variable wind has no barb: any direction would be invented.
void WeatherRenderer::drawWind(const SkyCondition& sky, const recti& place, const recti& clip,
                               double topTrack) const {
  constexpr float calmKnots = 0.1f;
  // Written as a negation so that a speed that is not a number is left out as well.
  if (!sky.windDirection || !(sky.windKnots > calmKnots)) return;
  // Turns the wind into the map's frame: a direction of 270 with a track of 90 at the top gives
  // 180, straight down.
  const double direction = *sky.windDirection - topTrack;
  // Finds the first limit above the speed. From 55 knots on there is none, and `anyBarb` with
  // written figures takes over.
  const auto barb = std::ranges::upper_bound(barbSpeeds, sky.windKnots, {}, &Barb::belowKnots);
  const bool hasFeathers = barb != std::end(barbSpeeds);
  // `clipped` lives only for this statement, so the figures below are written without its shift.
  if (const ClippedViewPort clipped(app.getIrrlichtDevice()->getVideoDriver(), &clip); !clipped.isEmpty())
    (hasFeathers ? barbs[barb - barbSpeeds] : anyBarb)
        .draw(place.getCenter() - clipped.getOrigin(), place.getHeight(),
              {.direction = float(direction), .pivot = {0.5f, 1}});
  if (hasFeathers) return;

  const std::wstring speed = std::to_wstring(
      std::lround(context.getUnitConverter().convert(units::SPEED, sky.windKnots, units::KNOTS)));
  // Set before the text is measured and alive until the end, so that the size fits what `write`
  // draws.
  const FontScale smaller(*app.getFlexibleFont(), 0.8f);
  const irr::core::dimension2di size(app.getFlexibleFont()->getDimension(speed.c_str()));
  // Half the text's width is added to keep the figures off the barb: a place 40 high and a text 20
  // wide give 50. Direction 0 then leads to (0, -50), as y grows downwards.
  const int reach = place.getHeight() + size.Width / 2;
  const vector2di tip(std::lround(reach * std::sin(direction / degreesPerRadian)),
                      std::lround(-reach * std::cos(direction / degreesPerRadian)));
  write(speed, recti(place.getCenter() + tip - vector2di(size / 2), size), clip);
}

void WeatherRenderer::drawSky(const SkyCondition& sky, const recti& place, const recti& clip) const {
  const ClippedViewPort clipped(app.getIrrlichtDevice()->getVideoDriver(), &clip);
  if (clipped.isEmpty()) return;
  const auto draw = [&](const SymbolPicture& picture, bool isFreezing = false) {
    picture.draw(place.getCenter() - clipped.getOrigin(), place.getSize(),
                 {.tint = isFreezing ? 0xFFFF0000 : 0xFFFFFFFF});
  };
  // The order decides what covers what: the clouds come last and lie over the sun and the rain.
  if (sky.cover != SkyCondition::OVERCAST) draw(sky.night ? moon : sun);
  if (sky.fog) draw(fog);
  if (sky.rain) draw(sky.heavy ? heavyRain : lightRain, sky.freezing);
  if (sky.snow) draw(snow, sky.freezing);
  if (sky.thunderstorm) draw(lightning);
  if (sky.cover != SkyCondition::CLEAR) draw(clouds[sky.cover - SkyCondition::FEW]);
}

// Writes the hundreds of feet large, and the rest small behind them, right under the lowest thing that is
// drawn.
void WeatherRenderer::drawCeiling(const SkyCondition& sky, const recti& place, const recti& clip) const {
  if (sky.cover == SkyCondition::CLEAR || !sky.ceilingFeet) return;
  const int height = place.getHeight() * 6 / 10;
  const bool isFootFree = !sky.fog && !sky.rain && !sky.snow && !sky.thunderstorm;
  // With nothing falling, the figures move up into the free foot: for a place 50 high, `height` is
  // 30 and they start 20 above the lower edge.
  const int top = place.LowerRightCorner.Y - (isFootFree ? 2 * height / 3 : 0);
  const int border = place.UpperLeftCorner.X + place.getWidth() * 7 / 10;
  const auto writeFitted = [&](const std::wstring& text, int room, bool endsAtBorder) {
    FlexibleFont& font = *app.getFlexibleFont();
    const FontScale fitted(font, text.c_str(), irr::core::dimension2du(room, height));
    const int width = int(font.getDimension(text.c_str()).Width);
    write(
        text,
        recti(vector2di(endsAtBorder ? border - width : border, top), irr::core::dimension2di(width, height)),
        clip);
  };
  const int feet = std::max(*sky.ceilingFeet, 0);
  writeFitted(std::to_wstring(feet / 100), border - place.UpperLeftCorner.X, true);
  // Adding 100 and dropping the first digit keeps a leading zero: 1205 feet become 12 and 05.
  writeFitted(std::to_wstring(100 + feet % 100).substr(1), place.LowerRightCorner.X - border, false);
}

void WeatherRenderer::write(const std::wstring& text, const recti& box, const recti& clip) const {
  // The box grows evenly by a quarter of its height, so the centred text stays where it was and
  // its rim has room.
  const vector2di roomForRim(box.getHeight() / 4);
  const RimmedFont rimmed(*app.getFlexibleFont());
  app.getFlexibleFont()->draw(text.c_str(),
                              {box.UpperLeftCorner - roomForRim, box.LowerRightCorner + roomForRim},
                              0xFFFFFFFF, true, true, &clip);
}
