/*
 * Draws ground geometry as filled polygons or as lines and finds the feature under the mouse.
 * render2D first rejects what is hidden, too small or off the map, then projects the vertices into
 * a shared buffer that fill and stroke read. The rules of each kind come from GroundFeature.
 * Several helpers use its row without a null test, so isVisible2D has to pass before they are
 * called.
 */
#include "symbols/lines/GroundGeometryRenderer.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "core/math/InsidePolygon.h"
#include "gui/ICommonAppContext.h"
#include "gui/draw/Drawer2D.h"
#include "symbols/IMapView.h"
#include "symbols/ISymbolContext.h"
#include "symbols/MapPainter.h"
#include "symbols/SymbolRules.h"
#include "symbols/lines/GroundFeature.h"

using Ground = GroundGeometryElement;
using irr::core::rectf;

namespace {

constexpr float centred = 0.5f;

const Ground& asGround(const IChartElement& element) { return static_cast<const Ground&>(element); }

// A number that names no kind has no depth, so the number itself stands in and the priorities
// still work.
int depthOf(const Ground& ground) {
  const GroundFeature* feature = GroundFeature::of(ground.type);
  return feature ? feature->depth : int(ground.type);
}

rectf boxOf(const Ground& ground, const IMapView& map) {
  return map.getProjection().toPixels({ground.boxNorthWest, ground.boxSouthEast});
}

// The area is measured on the projected box. On a screen of 1920 by 1080 pixels, water needs a box
// of about 207 square pixels and another area about 8. Other lines need none, because the box of a
// straight road can be flat.
bool isVisible2D(const Ground& ground, const MapConditions& map, const rectf& box) {
  constexpr double leastWaterShare = 0.0001, leastAreaShare = 0.000004;  // of the screen
  const GroundFeature* feature = GroundFeature::of(ground.type);
  if (!feature || !ground.hasBox || !isGroundShown(map, staticRecordOf(ground))) return false;
  const double share = feature->sort == GroundFeature::WATER ? leastWaterShare
                       : ground.geotype == Ground::AREA      ? leastAreaShare
                                                             : 0;
  return box.getArea() >= share * map.screenSize.getArea();
}

// Coastlines and borders are drawn as lines even when their geometry is an area.
bool isFilled(const Ground& ground) {
  return ground.geotype == Ground::AREA && ground.type != Ground::COASTLINE &&
         GroundFeature::of(ground.type)->sort != GroundFeature::BORDER;
}

// The largest of three widths wins. A stored size of 230 means 23 metres, which at 5 metres per
// pixel is 4.6 pixels; a panel 800 pixels high asks for at least 2.4, so the line gets 5.
float getLineWidth(const Ground& ground, const MapConditions& map) {
  constexpr double thinnest = 2, leastShare = 0.003, leastBorderShare = 0.006;  // of the panel's height
  const GroundFeature& feature = *GroundFeature::of(ground.type);
  const bool hasWidth = ground.geotype != Ground::AREA && ground.getSize() > 0;  // an area's size is no width
  const int metres = hasWidth ? ground.getSize() / 10 : feature.usualWidthMetres;
  const double least =
      map.panelSize.Height * (feature.sort == GroundFeature::BORDER ? leastBorderShare : leastShare);
  return float(std::round(std::max({metres / map.metresPerPixel, least, thinnest})));
}

}  // namespace

GroundGeometryRenderer::GroundGeometryRenderer(ISymbolContext& context)
    : drawer(*context.getApp().getDrawer()),
      helipad(context.getApp(), "helipad"),
      rail(context.getApp(), "rail") {}

bool GroundGeometryRenderer::isPotentiallyRenderable(int, const MapConditions& map,
                                                     const StaticRecord& record) const {
  return isGroundShown(map, record);
}

int GroundGeometryRenderer::getPriority(const IChartElement& element) const {
  // Greater depth gives a lower priority: a runway of depth 7 gets 293, and a lake of depth 20
  // gets 280.
  return 300 - depthOf(asGround(element));
}

// Parts of airports and borders are listed before the airspaces, the landscape after them.
int GroundGeometryRenderer::getSelectPriority(const IChartElement& element) const {
  const Ground& ground = asGround(element);
  const bool isLandscape =
      (ground.type >= Ground::HIGHWAY && ground.type <= Ground::LAKE) || ground.type >= Ground::NO_KIND;
  return (isLandscape ? 398 : 102060) - depthOf(ground);
}

void GroundGeometryRenderer::render2D(const IChartElement& element, IMapView& map, int, bool selected) {
  const Ground& ground = asGround(element);
  const MapConditions& conditions = map.getConditions();
  const rectf box = boxOf(ground, map);
  if (!isVisible2D(ground, conditions, box)) return;
  // The box is widened by the line's width, so that a line whose middle lies just outside the map
  // still shows its edge.
  const irr::core::vector2df reach(getLineWidth(ground, conditions));
  if (!map.getProjection().overlaps({box.UpperLeftCorner - reach, box.LowerRightCorner + reach})) return;

  // Must come before fill and stroke, which take the vertices from this buffer and not from the
  // element.
  map.getProjection().toPixels(ground.vertices, pixels);
  const float antiAlias = drawer.getDefaultPolygonAntiAlias();
  // The drawer is shared, so its smoothing is set for this feature and put back at the end. A
  // return between the two would leave the value behind for other drawings.
  drawer.setDefaultPolygonAntiAlias(GroundFeature::of(ground.type)->antiAlias);
  if (isFilled(ground))
    fill(ground, conditions, box, selected);
  else
    stroke(ground, conditions, selected);
  drawer.setDefaultPolygonAntiAlias(antiAlias);
}

void GroundGeometryRenderer::fill(const Ground& ground, const MapConditions& map, const rectf& box,
                                  bool selected) {
  constexpr float rimWidth = 3;
  drawer.drawFilledPolygon(pixels, getGroundColour(ground, map, selected), box.UpperLeftCorner,
                           box.LowerRightCorner, getPattern(ground, selected), 1);
  const GroundFeature::Sort sort = GroundFeature::of(ground.type)->sort;
  // Taxiways and waters get no rim, so adjoining pieces of them show no dark seams. The rim comes
  // after the filling because it is centred on the edge and would else be half covered.
  if (sort != GroundFeature::AIRPORT_WAY && sort != GroundFeature::WATER)
    drawer.drawPolygon(pixels, selected ? 0x60FF8000 : 0xFF000000, rimWidth, 0, nullptr, true, centred, true);
}

// Areas come here too when they are coastlines or borders, and are then drawn as closed lines.
// Others stay open from the first vertex to the last.
void GroundGeometryRenderer::stroke(const Ground& ground, const MapConditions& map, bool selected) {
  constexpr float dashesPerPixel = 0.05f;
  drawer.drawPolygon(pixels, getGroundColour(ground, map, selected), getLineWidth(ground, map),
                     dashesPerPixel, getPattern(ground, selected), ground.geotype == Ground::AREA, centred,
                     true);
}

irr::video::ITexture* GroundGeometryRenderer::getPattern(const Ground& ground, bool selected) const {
  const GroundFeature::Pattern pattern = GroundFeature::of(ground.type)->pattern;
  // A selected feature loses its pattern, so the selection colour shows plainly.
  if (selected || pattern == GroundFeature::PLAIN) return nullptr;
  return (pattern == GroundFeature::HELIPAD ? helipad : rail).get();
}

bool GroundGeometryRenderer::isMouseOver2D(const IMapView& map, const IChartElement& element, int,
                                           const irr::core::vector2di& point) const {
  // Features can be picked on much closer maps than those they are drawn on. Together with the
  // limit on vertices this bounds the work, since the outline is projected anew for each test.
  constexpr double widestArea = 0.0085;
  constexpr std::size_t mostVertices = 2000;
  const Ground& ground = asGround(element);
  if (map.getConditions().screenSquareDegrees > widestArea || ground.vertices.size() > mostVertices ||
      !isVisible2D(ground, map.getConditions(), boxOf(ground, map)))
    return false;

  // A local buffer, because this method is const and may not change `pixels`.
  irr::core::array<irr::core::vector2df> outline;
  map.getProjection().toPixels(ground.vertices, outline);
  // An area is hit anywhere inside, even one that is drawn as a mere outline.
  if (ground.geotype == Ground::AREA)
    return isInsidePolygon(toFloatPixel(point), std::span(outline.const_pointer(), outline.size()));
  // Tests each piece between two neighbouring vertices. With fewer than two vertices there is no
  // piece, and the answer is false.
  for (irr::u32 i = 1; i < outline.size(); ++i)
    if (isMouseOverLine(map, {outline[i - 1], outline[i]}, point)) return true;
  return false;
}
