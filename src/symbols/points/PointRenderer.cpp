/*
 * Carries out the steps that point elements share, while derived classes supply picture, label and
 * visibility. On the map an element must be shown and inside the projection; its symbol is drawn
 * first and its label then handed to the map. The mouse test asks the same isShown, so a hidden
 * element can't be picked. Sketches skip both tests, and names in 3D have their own.
 */
#include "symbols/points/PointRenderer.h"

#include "core/math/Geodesy.h"
#include "gui/ICommonAppContext.h"
#include "gui/draw/Drawer2D.h"
#include "symbols/IMap3D.h"
#include "symbols/IMapView.h"
#include "symbols/ISymbolContext.h"
#include "symbols/SymbolRules.h"

PointRenderer::PointRenderer(ISymbolContext& context, float highlightScale)
    : context(context),
      painter(context.getApp()),
      highlight(context.getApp(), "selected"),
      highlightScale(highlightScale) {}

void PointRenderer::renderSketch(const IChartElement& element, const irr::core::recti& place) {
  const Symbol symbol = getSketchSymbol(element, context.getStyle2D());
  // The picture is used unchecked, so a class whose getSymbol may return none has to supply one in
  // getSketchSymbol.
  symbol.picture->draw(place.getCenter(), getSketchSide(context.getApp(), place.getSize()),
                       {.tint = symbol.tint});
}

void PointRenderer::render2D(const IChartElement& element, IMapView& map, int index, bool selected) {
  if (!isShown(element, map.getConditions(), index) || !map.getProjection().isInside(element.getPosition()))
    return;
  drawSymbol(element, map, selected);
  if (!map.areLabelsTaken(index, selected)) requestLabel(element, map, index);
}

bool PointRenderer::isMouseOver2D(const IMapView& map, const IChartElement& element, int index,
                                  const irr::core::vector2di& point) const {
  return isShown(element, map.getConditions(), index) &&
         isMouseOverBox(map, element.getPosition(), getHitBox(map.getConditions().mapElementSize), point);
}

void PointRenderer::drawSymbol(const IChartElement& element, const IMapView& map, bool selected) const {
  // Drawn first, so that the symbol lies on top of the ring.
  if (selected) drawHighlight(element, map);
  const Symbol symbol = getSymbol(element, map.getConditions().style);
  if (!symbol.picture) return;
  Drawer2D& drawer = *context.getApp().getDrawer();
  drawer.setColor(symbol.tint);
  painter.drawSingleMapElement(map, symbol.picture->get(), element.getPosition(), symbol.scale);
  // The colour stays set on the drawer, so without this reset the tint could spill over to
  // whatever is drawn next.
  drawer.setColor(0xFFFFFFFF);
}

irr::core::rectf PointRenderer::getHitBox(int mapElementSize) const {
  // A whole-number division: a size of 41 gives 20.
  return squareAround(mapElementSize / 2);
}

void PointRenderer::drawHighlight(const IChartElement& element, const IMapView& map,
                                  const SymbolPose& pose) const {
  highlight.draw(map.getProjection().toWholePixel(element.getPosition()),
                 int(highlightScale * map.getConditions().mapElementSize), pose);
}

bool PointRenderer::isShown(const IChartElement& element, const MapConditions& map, int index) const {
  return isPotentiallyRenderable(index, map, staticRecordOf(element));
}

void PointRenderer::requestLabel(const IChartElement& element, IMapView& map, int index) const {
  const MapConditions& conditions = map.getConditions();
  std::optional<TextLabel> label = getLabel(element, conditions, index);
  const Symbol symbol = getSymbol(element, conditions.style);
  const double side = symbol.scale * conditions.mapElementSize;
  if (label) {
    // Keeps only the angle from getLabel. Position and size come from the symbol actually drawn,
    // so the label sits clear of it at any scale.
    label->anchor = {element.getPosition(), label->anchor.angle, side, side};
    map.addTextLabel(*label);
  } else if (symbol.picture && !mayBeCovered()) {
    // With no label to place, the symbol still claims its room against other labels. An element
    // with neither picture nor label claims nothing.
    keepInSight(map, element.getPosition(), side);
  }
}

void PointRenderer::renderName3D(const IChartElement& element, IMap3D& view, int index,
                                 irr::video::SColor text, irr::video::SColor plate) const {
  const double distance = calcDistance(view.getPosition(), element.getPosition());
  // An element exactly at the limit of the range is already left out.
  if (distance >= IMap3D::elementRange || !isPotentiallyRenderable3D(index, view, staticRecordOf(element)))
    return;
  view.renderLabel({.text = element.getIndicatedLabel(false, &context.getUnitConverter()),
                    .position = element.getPosition(),
                    .distanceMetres = distance,
                    .labelHeight = view.getAltitude(),
                    .stemHeight = std::nullopt,
                    .textColour = text,
                    .boxColour = plate});
}
