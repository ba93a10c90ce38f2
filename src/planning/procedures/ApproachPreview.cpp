/*
 * Lays an arrow and the aircraft over an airport's sketch. The caller first shrinks the preview
 * with getSketchPlace(), draws the sketch in the result, and passes that same rectangle on, since
 * positions are scaled to it. Positions become pixel offsets from the middle of the sketch, and
 * only then points on the screen.
 */
#include "planning/procedures/ApproachPreview.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "chart/elements/AirportElement.h"
#include "chart/elements/airport/RunwayEnds.h"
#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "gui/EngineHelpers.h"
#include "gui/draw/Drawer2D.h"
#include "panels/IPanelContext.h"
#include "sensors/SensorManager.h"

using irr::core::recti;
using irr::core::vector2di;

// The arrow's distance from the runway's end, as a part of the arrow's own length.
static constexpr double arrowGap = 0.2;

// Grows with the square root of the area: 400 by 225 pixels give 0.2 * 300 = 60.
static int getSymbolSide(const recti& area) { return int(0.2 * std::sqrt(area.getArea())); }

recti getSketchPlace(const recti& preview) {
  constexpr double besideRunways = 0.15;  // the part of its shorter side that the sketch itself leaves free
  const int shorterSide = std::min(preview.getWidth(), preview.getHeight());
  // A preview of 400 by 225 needs 1.2 * 60 = 72 pixels for the arrow and its gap. The sketch
  // leaves 0.15 * 225 = 33.75 of them free, so 38 are taken off each side.
  const int missing = int((1 + arrowGap) * getSymbolSide(preview) - besideRunways * shorterSide);
  return {preview.UpperLeftCorner + missing, preview.LowerRightCorner - missing};
}

namespace {

// The airport's sketch, north up.
struct Sketch {
  // The position's offset from the middle of the sketch, in pixels.
  irr::core::vector2d<double> getOffset(ChartPosition position) const {
    const auto offset = toLocalFrame(origin, position, 0);
    // Y on the screen grows downwards, so north must become negative.
    return {offset.X * pixelsPerMetre, -offset.Z * pixelsPerMetre};
  }
  vector2di toScreen(irr::core::vector2d<double> offset) const {
    return area.getCenter() + vector2di(int(offset.X), int(offset.Y));
  }

  recti area;
  ChartPosition origin;
  double pixelsPerMetre;
  int symbolSide;
};

// The pivot is given in parts of the picture. It comes to lie on `place`, and the picture turns
// around it.
void drawSymbol(IPanelContext& context, const char* picture, vector2di place, int side, double course,
                irr::core::vector2df pivot) {
  context.getDrawer()->draw(getPictureTexture(context, picture), place, {side, side}, irr::f32(-course),
                            pivot);
}

void drawAircraft(IPanelContext& context, const Sketch& sketch, ChartPosition position) {
  // The aircraft's picture turns, so it needs room for its diagonal.
  const int reach = int(sketch.symbolSide / std::numbers::sqrt2 + 1);
  const double roomX = sketch.area.getWidth() / 2 - reach, roomY = sketch.area.getHeight() / 2 - reach;
  irr::core::vector2d<double> offset = sketch.getOffset(position);
  const bool isOutside = std::abs(offset.X) > roomX || std::abs(offset.Y) > roomY;
  if (isOutside) {
    // Takes a step of length 1 towards the aircraft and stretches it until it meets the nearer
    // border. With room for 131 by 43 pixels, a bearing of 90 degrees ends at (131, 0), and one of
    // 45 degrees at about (43, -43).
    const double bearing = calcBearing(sketch.origin, position) / degreesPerRadian;
    offset.set(std::sin(bearing), -std::cos(bearing));
    offset /= std::max(std::abs(offset.X) / roomX, std::abs(offset.Y) / roomY);
  }
  const vector2di place = sketch.toScreen(offset);
  // Drawn before the aircraft, so that the square lies under it.
  if (isOutside) {
    irr::video::IVideoDriver* driver = context.getIrrlichtDevice()->getVideoDriver();
    const recti square(place - reach, place + reach);
    driver->draw2DRectangle(0x64FFFFFF, square);
    driver->draw2DRectangleOutline(square, 0xFF000000);
  }
  drawSymbol(context, "media/plane.png", place, sketch.symbolSide,
             context.getSensorManager().getHeadingOrTrack().value_or(0), {0.5f, 0.5f});
}

}  // namespace

void drawApproachPreview(IPanelContext& context, const AirportElement& airport, const Runway& runway,
                         bool firstEnd, const recti& area) {
  const Sketch sketch{area, airport.getPosition(),
                      airport.sketch ? airport.sketch->calculatePositionFactor(area) : 1,
                      getSymbolSide(area)};
  const RunwayEnds ends = selectAndCorrectThresholdPositions(airport, runway);
  // A pivot above the picture's top edge keeps the arrow's tip short of the runway's end, whatever
  // the course.
  const irr::core::vector2df beyondTip(0.5f, float(-arrowGap));
  drawSymbol(context, "media/runArrow.png",
             sketch.toScreen(sketch.getOffset(firstEnd ? ends.end0 : ends.end1)), sketch.symbolSide,
             selectRunwayDirection(runway, firstEnd), beyondTip);
  if (const std::optional<ChartPosition> position = context.getSensorManager().getPosition())
    drawAircraft(context, sketch, *position);
}
