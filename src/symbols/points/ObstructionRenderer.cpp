/*
 * Draws obstacles on the 2D map and in the 3D view, tinted by the aircraft's clearance above their
 * tops. A test on the packed record alone, isFarBelow, first drops obstacles deep beneath the
 * aircraft, and the same test helps decide whether a change of altitude calls for a new map. The
 * full element settles the rest: its AGL height drops the lowest ones from the map and picks the
 * picture, its MSL height gives the clearance. Elements hold feet while the altitudes of map and
 * view are in metres, so heights are converted before they are compared.
 */
#include "symbols/points/ObstructionRenderer.h"

#include <algorithm>
#include <cmath>

#include "chart/elements/ObstructionElement.h"
#include "chart/elements/records/AltitudeCode.h"
#include "chart/elements/records/DetailsText.h"
#include "core/math/Geodesy.h"
#include "core/units/UnitConverter.h"
#include "core/warnings/TrafficAndObstacleColour.h"
#include "gui/EngineHelpers.h"
#include "symbols/IMap3D.h"
#include "symbols/IMapView.h"
#include "symbols/ISymbolContext.h"
#include "symbols/SymbolRules.h"

namespace {

// A share of mapElementSize. Drawing, hit box and the room kept free of labels all use it, so they
// stay the same size.
constexpr float symbolScale = 0.6f;

const ObstructionElement& asObstruction(const IChartElement& element) {
  return static_cast<const ObstructionElement&>(element);
}

// Applies to the 2D map only. An obstacle of exactly 20 feet is still drawn.
bool isTooSmall(const ObstructionElement& obstacle) { return obstacle.AGL < 20; }

double getClearanceMetres(const ObstructionElement& obstacle, const MapConditions& map) {
  return map.altitudeMetres ? *map.altitudeMetres - obstacle.MSL * units::metresPerFoot : 0;
}

template <class Layers>
bool isFarBelow(const Layers& layers, const StaticRecord& record, double altitudeMetres) {
  constexpr double clearanceFeet = 1100;
  const double topFeet = std::round(decode16BitAltitude(record.getWord()) / units::metresPerFoot);
  // A top of 900 feet counts as far below from just above 2000 feet, which is 609.6 m. With the
  // low obstacles layer on, nothing does.
  return !layers.lowObstacles && altitudeMetres > (topFeet + clearanceFeet) * units::metresPerFoot;
}

}  // namespace

ObstructionRenderer::ObstructionRenderer(ISymbolContext& context)
    : PointRenderer(context),
      low(context.getApp(), "low_obstruction_white_border"),
      high(context.getApp(), "high_obstruction_white_border"),
      model(loadModel(context.getApp(), "obstruction")) {}

bool ObstructionRenderer::isPotentiallyRenderable(int, const MapConditions& map,
                                                  const StaticRecord& record) const {
  // Without an altitude nothing can be called far below, so the layer setting alone decides.
  return map.showsObstacles() && !(map.altitudeMetres && isFarBelow(map.layers, record, *map.altitudeMetres));
}

bool ObstructionRenderer::may2DMapPotentiallyChange(const MapConditions& map, const StaticRecord& record,
                                                    double fromMetres, double toMetres) const {
  constexpr double otherColourMetres = 20;
  if (!map.showsObstacles()) return false;
  const bool wasHidden = isFarBelow(map.layers, record, fromMetres),
             isHidden = isFarBelow(map.layers, record, toMetres);
  // Crossing the hiding limit counts however small the step. Otherwise a visible obstacle needs
  // more than 20 m for a new colour: 500 to 515 m changes nothing, 500 to 521 m does. One hidden
  // at both altitudes can't change the map.
  return wasHidden != isHidden || (!isHidden && std::abs(toMetres - fromMetres) > otherColourMetres);
}

bool ObstructionRenderer::will2DMapChange(const MapConditions& map, const IChartElement& element,
                                          double fromMetres, double toMetres) const {
  // The record test can't see the AGL height, so obstacles that drawSymbol skips at every altitude
  // are sorted out here.
  return !isTooSmall(asObstruction(element)) &&
         may2DMapPotentiallyChange(map, staticRecordOf(element), fromMetres, toMetres);
}

// The colour is that of the sketch, which warns of nothing.
PointRenderer::Symbol ObstructionRenderer::getSymbol(const IChartElement& element, Style2D) const {
  constexpr int tallFeet = 1000;
  return {asObstruction(element).AGL > tallFeet ? &high : &low, symbolScale, 0xFF0046FF};
}

// An obstacle has no label, but while it warns, no other label may cover it.
void ObstructionRenderer::requestLabel(const IChartElement& element, IMapView& map, int) const {
  const ObstructionElement& obstacle = asObstruction(element);
  const double clearance = getClearanceMetres(obstacle, map.getConditions());
  if (isTooSmall(obstacle) || clearance >= TrafficAndObstacleColour::greenFrom) return;
  const float side = map.getConditions().mapElementSize * symbolScale;
  const MapProjection& projection = map.getProjection();
  // The symbol stands on its position, so its middle lies half a side higher on the screen. That
  // offset is in pixels, hence the way through pixels and back.
  const ChartPosition middle =
      projection.toPosition(projection.toPixel(obstacle.position) - irr::core::vector2df(0, side / 2));
  keepInSight(map, middle, side);
}

void ObstructionRenderer::drawSymbol(const IChartElement& element, const IMapView& map, bool selected) const {
  const ObstructionElement& obstacle = asObstruction(element);
  if (isTooSmall(obstacle)) return;
  // The ring is two usual symbols wide, so this pivot puts its centre a quarter of a usual symbol
  // above the foot, near the middle of the standing picture.
  if (selected) drawHighlight(element, map, {.pivot = {0.5f, 0.625f}});

  const MapConditions& conditions = map.getConditions();
  const SymbolPose standing{
      .tint = TrafficAndObstacleColour::ofObstacle(getClearanceMetres(obstacle, conditions)),
      .pivot = {0.5f, 1}};
  const SymbolPicture& picture = *getSymbol(element, conditions.style).picture;
  const irr::core::vector2di foot = map.getProjection().toWholePixel(obstacle.position);
  const int side = int(conditions.mapElementSize * symbolScale);
  // A group is two pictures of full height and half width that together fill the single symbol's
  // box. With mapElementSize 40 the side is 24, and two pictures 12 wide stand 6 pixels left and
  // right of the foot.
  if (!obstacle.isGroup) return picture.draw(foot, side, standing);
  for (const int shift : {-side / 4, side / 4})
    picture.draw({foot.X + shift, foot.Y}, {side / 2, side}, standing);
}

irr::core::rectf ObstructionRenderer::getHitBox(int mapElementSize) const {
  const float side = mapElementSize * symbolScale;
  // Reaches upwards only, as the picture does: with mapElementSize 40 it runs from -12 to 12
  // across and from -24 to 0 down.
  return {-side / 2, -side, side / 2, 0};
}

std::string ObstructionRenderer::getSelectionListLabel(const IChartElement& element,
                                                       const units::UnitConverter& units) const {
  return formatAltitudeWithUnit(asObstruction(element).MSL, &units) + " MSL";
}

bool ObstructionRenderer::isPotentiallyRenderable3D(int, const IMap3D& view,
                                                    const StaticRecord& record) const {
  // In 3D the terrain layer switches obstacles on, not the map's showsObstacles.
  return view.getLayers().terrain && !isFarBelow(view.getLayers(), record, view.getAltitude());
}

void ObstructionRenderer::render3D(const IChartElement& element, IMap3D& view, int index) {
  constexpr int unknownBelowFeet = 10;  // a lower obstacle's height is unknown, and is counted from the sea
  constexpr double widestMetres = 200, leastSolidAngle = 0.0005;
  const ObstructionElement& obstacle = asObstruction(element);
  const double top = obstacle.MSL * units::metresPerFoot, aboveTop = view.getAltitude() - top;
  // With the height taken as the top's altitude, the foot below comes out at 0, which is sea
  // level.
  const double height = obstacle.AGL < unknownBelowFeet ? top : obstacle.AGL * units::metresPerFoot;
  const double width = std::min(height, widestMetres),
               distance = calcDistance(view.getPosition(), obstacle.position);
  // Compares the obstacle's face with the squared slant distance to its top. Seen level with its
  // top, one 100 m high is drawn up to about 4470 m, as 100 * 100 / 0.0005 is 4472 squared.
  // Multiplying instead of dividing also copes with a distance of zero.
  const bool isLargeEnough = width * height >= leastSolidAngle * (distance * distance + aboveTop * aboveTop);
  // The height can be zero or negative when it was taken from a top at or below sea level.
  if (!isPotentiallyRenderable3D(index, view, staticRecordOf(element)) || distance >= IMap3D::elementRange ||
      height <= 0 || !isLargeEnough)
    return;

  const auto drawAt = [&](double eastward) {
    irr::core::vector3df foot = toLocalFrameFloat(view.getPosition(), obstacle.position, float(top - height));
    foot.X += float(eastward);
    view.renderModel({.mesh = model,
                      .transform = placeModel(foot, irr::core::vector3df(width, height, width)),
                      .look = PlacedModel::CUT_OUT,
                      .tint = TrafficAndObstacleColour::ofObstacle(aboveTop),
                      .picture = getSymbol(element, Style2D::DARK).picture->get()});
  };
  // The two models of a group stand one width apart, evenly east and west of the position.
  drawAt(obstacle.isGroup ? width / 2 : 0);
  if (obstacle.isGroup) drawAt(-width / 2);
}
