/*
 * Draws an airway as a straight, textured line between the pixels of its two ends, and as a
 * slanted line in a small sketch. Drawing and the mouse test share one visibility check and one
 * projection, so an airway that is hidden by the layers or the map's width can't be picked either.
 * The colour comes from the first letter of the name.
 */
#include "symbols/lines/AirwayRenderer.h"

#include <algorithm>
#include <cmath>

#include "chart/elements/AirwayElement.h"
#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "symbols/IMapView.h"
#include "symbols/ISymbolContext.h"
#include "symbols/SymbolRules.h"

static const AirwayElement& asAirway(const IChartElement& element) {
  return static_cast<const AirwayElement&>(element);
}

// Routes of area navigation are blue.
static irr::video::SColor colourOf(const AirwayElement& airway) {
  if (airway.Name.starts_with('Q') || airway.Name.starts_with('T')) return 0xFF3C96E1;
  return airway.Name.starts_with('I') ? 0xFFCDAA78 : 0xFF606060;
}

static irr::core::line2df project(const AirwayElement& airway, const IMapView& map) {
  return {map.getProjection().toPixel(airway.start), map.getProjection().toPixel(airway.end)};
}

AirwayRenderer::AirwayRenderer(ISymbolContext& context)
    : app(context.getApp()), painter(app), strip(app, "airway"), glow(app, "glow"), arrow(app, "onedir") {}

bool AirwayRenderer::isPotentiallyRenderable(int, const MapConditions& map,
                                             const StaticRecord& record) const {
  constexpr double widestArea = 30;
  // The layer switch and the width of the map are not enough: the airway's low or high usage must
  // also fit the networks that the layers show.
  return map.layers.airways && map.screenSquareDegrees <= widestArea &&
         isOnShownNetwork(map.layers, record.hasFlag(AirwayElement::LOW_ALT_USAGE),
                          record.hasFlag(AirwayElement::HIGH_ALT_USAGE));
}

void AirwayRenderer::render2D(const IChartElement& element, IMapView& map, int index, bool selected) {
  constexpr double widthShare = 0.00442715;  // of the screen's width
  constexpr int glowWidths = 4;
  if (!isPotentiallyRenderable(index, map.getConditions(), staticRecordOf(element))) return;
  const AirwayElement& airway = asAirway(element);
  const irr::core::line2df line = project(airway, map);
  // A screen 1000 pixels wide gives 4.43, so a line of 4 pixels and a glow of 16. The lower limit
  // keeps the line from vanishing on a tiny screen.
  const int width = std::max(1, int(std::lround(map.getConditions().screenSize.Width * widthShare)));
  // The glow comes first so that it lies under the line. Without its picture the selected airway
  // is still drawn, just without a glow.
  if (selected && glow.get()) painter.drawLine(line, glow.get(), 0xFFFFFFFF, glowWidths * width);
  painter.drawLine(line, strip.get(), colourOf(airway), width, airway.isOneWay);
}

bool AirwayRenderer::isMouseOver2D(const IMapView& map, const IChartElement& element, int index,
                                   const irr::core::vector2di& point) const {
  return isPotentiallyRenderable(index, map.getConditions(), staticRecordOf(element)) &&
         isMouseOverLine(map, project(asAirway(element), map), point);
}

void AirwayRenderer::renderSketch(const IChartElement& element, const irr::core::recti& place) {
  const AirwayElement& airway = asAirway(element);
  const double bearing = calcBearing(airway.start, airway.end);
  const int reach = getSketchSide(app, place.getSize() / 2, 0.2);
  // Pixels count downwards, hence the minus before the cosine: bearing 0 gives (0, -reach), which
  // is up. The line runs from centre - half to centre + half, so it points along the bearing.
  const irr::core::vector2di half(int(reach * std::sin(bearing / degreesPerRadian)),
                                  int(-reach * std::cos(bearing / degreesPerRadian)));
  strip.drawLine(place.getCenter() - half, place.getCenter() + half, reach / 10, colourOf(airway));
  if (airway.isOneWay)
    arrow.draw(place.getCenter(), reach, {.direction = float(bearing - 90)});  // it points to the right
}
