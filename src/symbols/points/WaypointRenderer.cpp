/*
 * Shows waypoints and reporting points, thinning them out as the map covers more area. Visibility
 * comes from flags in the packed record and the element's index, while picture and name come from
 * the full element and may still be withheld. The limits at the top work in stages, so a point
 * first appears, then gets its name as the pilot zooms in.
 */
#include "symbols/points/WaypointRenderer.h"

#include "chart/elements/WaypointElement.h"
#include "core/text/Strings.h"
#include "symbols/IMap3D.h"
#include "symbols/ISymbolContext.h"
#include "symbols/MapConditions.h"
#include "symbols/SymbolRules.h"

// Limits of MapConditions::screenSquareDegrees.
static constexpr double widestArea = 15, reportingPointsArea = 1, allShownArea = 0.3, allNamedArea = 0.075;

static const WaypointElement& asWaypoint(const IChartElement& element) {
  return static_cast<const WaypointElement&>(element);
}

WaypointRenderer::WaypointRenderer(ISymbolContext& context)
    : PointRenderer(context),
      waypoint(context.getApp(), "waypoint"),
      darkReportingPoint(context.getApp(), "reppoint"),
      lightReportingPoint(context.getApp(), "icaoRP") {}

bool WaypointRenderer::isPotentiallyRenderable(int index, const MapConditions& map,
                                               const StaticRecord& record) const {
  const double area = map.screenSquareDegrees;
  // Must come before the area test, or these points would vanish on a wide map.
  if (index < 0) return true;  // the pilot's own
  if (area > widestArea) return false;
  // A target of the procedure is shown whatever its flags, up to an area of 15.
  if (context.isProcedureTarget(index)) return true;
  // At an area of 0.5 a public reporting point passes here, while an ordinary public waypoint must
  // lie on a shown airway. From 0.3 downwards both pass.
  if (area <= allShownArea ||
      (record.hasFlag(WaypointElement::REPORTING_POINT) && area < reportingPointsArea))
    return record.hasFlag(WaypointElement::USED_BY_AIRWAYS) || record.hasFlag(WaypointElement::PUBLIC);
  return isOnShownAirway(map.layers, record);
}

PointRenderer::Symbol WaypointRenderer::getSymbol(const IChartElement& element, Style2D style) const {
  // A point that isn't public gets no picture here and no name in getLabel, so only the ring marks
  // it when selected. It can still be picked with the mouse if isPotentiallyRenderable lets it
  // through.
  return asWaypoint(element).isPublic ? getSketchSymbol(element, style) : Symbol();
}

// Doesn't ask whether the point is public, so every sketch has the picture that renderSketch
// needs.
PointRenderer::Symbol WaypointRenderer::getSketchSymbol(const IChartElement& element, Style2D style) const {
  const bool isReporting = asWaypoint(element).isReportingPoint;
  if (style == Style2D::DARK) return {isReporting ? &darkReportingPoint : &waypoint, 0.75f};
  return {isReporting ? &lightReportingPoint : &waypoint, 0.6375f};
}

std::optional<TextLabel> WaypointRenderer::getLabel(const IChartElement& element, const MapConditions& map,
                                                    int index) const {
  const WaypointElement& point = asWaypoint(element);
  // At an area of 0.1 an ordinary waypoint off the airways is a symbol without a name, and from
  // 0.075 downwards it is named too.
  const bool isWorthAName = point.isReportingPoint || point.usedByAirways ||
                            map.screenSquareDegrees <= allNamedArea || context.isProcedureTarget(index);
  if (!point.isPublic || !isWorthAName) return std::nullopt;
  const std::wstring text = convertUtf8ToWString(point.Ident);
  if (map.style == Style2D::DARK) return labelOnPlate(text, point.isReportingPoint ? 0xFF33F8FF : 0xFFFFFFFF);
  return bareLabel(text, point.isReportingPoint ? chartBlue : 0xFF000102);
}

int WaypointRenderer::getSelectPriority(const IChartElement& element) const {
  // Public points rank between VORs at 102410 and NDBs at 102210, the others below both.
  return asWaypoint(element).isPublic ? 102310 : 101910;
}

std::string WaypointRenderer::getSelectionListLabel(const IChartElement& element,
                                                    const units::UnitConverter&) const {
  return "WPT: " + asWaypoint(element).Ident;
}

IChartElementRenderer::Titles WaypointRenderer::getTitles(const IChartElement& element,
                                                          const units::UnitConverter&) const {
  return {convertUtf8ToWString(asWaypoint(element).Ident), L"Waypoint"};
}

void WaypointRenderer::render3D(const IChartElement& element, IMap3D& view, int index) {
  renderName3D(element, view, index, 0xFFFFFFFF, 0xFF646464);
}

bool WaypointRenderer::isPotentiallyRenderable3D(int index, const IMap3D& view,
                                                 const StaticRecord& record) const {
  // Unlike on the map, a negative index gives no right to be shown here.
  return (record.hasFlag(WaypointElement::PUBLIC) && isShownFix(view.getLayers(), record)) ||
         context.isProcedureTarget(index);
}
