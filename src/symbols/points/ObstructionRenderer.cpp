#include "symbols/points/ObstructionRenderer.h"

#include <algorithm>
#include <cmath>

#include "chart/elements/ObstructionElement.h"
#include "chart/elements/records/AltitudeCode.h"
#include "chart/elements/records/DetailsText.h"
#include "core/units/UnitConverter.h"
#include "symbols/IMapView.h"
#include "symbols/ISymbolContext.h"
#include "symbols/SymbolRules.h"

namespace {

constexpr float symbolScale = 0.6f;
constexpr double redUpTo = 76.5, yellowAt = 137.5, greenFrom = 229;  // metres above its top

const ObstructionElement& asObstruction(const IChartElement& element) {
  return static_cast<const ObstructionElement&>(element);
}

bool isTooSmall(const ObstructionElement& obstacle) { return obstacle.AGL < 20; }

double getClearanceMetres(const ObstructionElement& obstacle, const MapConditions& map) {
  return map.altitudeMetres ? *map.altitudeMetres - obstacle.MSL * units::metresPerFoot : 0;
}

bool showsObstacles(const MapConditions& map) {
  constexpr double widestArea = 15;
  return map.layers.terrainEnable && map.degAreaOverScreenArea <= widestArea;
}

bool isFarBelow(const MapConditions& map, const StaticRecord& record, double altitudeMetres) {
  constexpr double clearanceFeet = 1100;
  const double topFeet = std::round(decode16BitAltitude(record.getWord()) / units::metresPerFoot);
  return !map.layers.lowObstacles && altitudeMetres > (topFeet + clearanceFeet) * units::metresPerFoot;
}

}  // namespace

ObstructionRenderer::ObstructionRenderer(ISymbolContext& context)
    : PointRenderer(context),
      low(context.getApp(), "low_obstruction_white_border"),
      high(context.getApp(), "high_obstruction_white_border") {}

irr::video::SColor ObstructionRenderer::calcColor(double metresAboveTop) {
  const auto channel = [&](double none, double full) {
    return irr::u32(std::lround(255 * std::clamp((metresAboveTop - none) / (full - none), 0., 1.)));
  };
  return {255, channel(greenFrom, yellowAt), channel(redUpTo, yellowAt), 0};
}

bool ObstructionRenderer::isPotentiallyRenderable(int, const MapConditions& map,
                                                  const StaticRecord& record) const {
  return showsObstacles(map) && !(map.altitudeMetres && isFarBelow(map, record, *map.altitudeMetres));
}

bool ObstructionRenderer::may2DMapPotentiallyChange(const MapConditions& map, const StaticRecord& record,
                                                    double fromMetres, double toMetres) const {
  constexpr double otherColourMetres = 20;
  if (!showsObstacles(map)) return false;
  const bool wasHidden = isFarBelow(map, record, fromMetres), isHidden = isFarBelow(map, record, toMetres);
  return wasHidden != isHidden || (!isHidden && std::abs(toMetres - fromMetres) > otherColourMetres);
}

bool ObstructionRenderer::will2DMapChange(const MapConditions& map, const IChartElement& element,
                                          double fromMetres, double toMetres) const {
  return !isTooSmall(asObstruction(element)) &&
         may2DMapPotentiallyChange(map, staticRecordOf(element), fromMetres, toMetres);
}

// In the colour of its sketch, which warns of nothing.
PointRenderer::Symbol ObstructionRenderer::getSymbol(const IChartElement& element, Style2D) const {
  constexpr int tallFeet = 1000;
  return {asObstruction(element).AGL > tallFeet ? &high : &low, symbolScale, 0xFF0046FF};
}

// It has no label, but no other may cover it while it warns.
void ObstructionRenderer::requestLabel(const IChartElement& element, IMapView& map, int) const {
  const ObstructionElement& obstacle = asObstruction(element);
  if (isTooSmall(obstacle) || getClearanceMetres(obstacle, map.getConditions()) >= greenFrom) return;
  const float side = map.getConditions().mapElementSize * symbolScale;
  const MapProjection& projection = map.getProjection();
  const ChartPosition middle =
      projection.toPosition(projection.toPixel(obstacle.position) - irr::core::vector2df(0, side / 2));
  map.addRGDCallback({.anchor = {middle, 0, side, side}, .size = {}});
}

void ObstructionRenderer::drawSymbol(const IChartElement& element, const IMapView& map, bool selected) const {
  const ObstructionElement& obstacle = asObstruction(element);
  if (isTooSmall(obstacle)) return;
  if (selected) drawHighlight(element, map, {.pivot = {0.5f, 0.625f}});

  const MapConditions& conditions = map.getConditions();
  const SymbolPose standing{.tint = calcColor(getClearanceMetres(obstacle, conditions)), .pivot = {0.5f, 1}};
  const SymbolPicture& picture = *getSymbol(element, conditions.style).picture;
  const irr::core::vector2di foot = map.getProjection().toWholePixel(obstacle.position);
  const int side = int(conditions.mapElementSize * symbolScale);
  if (!obstacle.Group) return picture.draw(foot, side, standing);
  for (const int shift : {-side / 4, side / 4})
    picture.draw({foot.X + shift, foot.Y}, {side / 2, side}, standing);
}

irr::core::rectf ObstructionRenderer::getHitBox(int mapElementSize) const {
  const float side = mapElementSize * symbolScale;
  return {-side / 2, -side, side / 2, 0};
}

std::string ObstructionRenderer::getSelectionListLabel(const IChartElement& element,
                                                       const units::UnitConverter& units) const {
  return formatAltitudeWithUnit(asObstruction(element).MSL, &units) + " MSL";
}
