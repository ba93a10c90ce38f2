#include "map2d/layers/RasterLayer.h"

#include "chart/IChart.h"
#include "map2d/MapFrame.h"
#include "map2d/view/TurnedDrawing.h"
#include "planning/IPlanningContext.h"

using irr::video::ITexture;

// "Automatic" means charts only where they go with the style: over map tiles.
bool RasterLayer::isWanted(const MapFrame& frame) {
  if (frame.settings.bgType == IArea::AUTOMATIC) return frame.conditions.style == Style2D::LIGHT_TILES;
  return frame.settings.bgType != IArea::NO_BACKGROUND;
}

static ITexture* getImage(IChart& chart, IArea::BgType wanted, int cell) {
  if (wanted != IArea::AUTOMATIC) return chart.getTexture(wanted, cell);
  for (const IArea::BgType kind : {IArea::VFR, IArea::IFR_LOW, IArea::IFR_HIGH})
    if (ITexture* image = chart.getTexture(kind, cell)) return image;
  return nullptr;
}

bool RasterLayer::draw(const MapFrame& frame) {
  IChart* chart = context.getChart();
  if (!chart || !isWanted(frame)) return false;
  isAnyDrawn = false;
  const ChartRectangle bounds = frame.view.getProjectionForAnyHeading().getBoundsWithMargin();
  // The wider bounds of track up get coarser cells: one more level makes up for that.
  const int depth = frame.view.getMode() == MapView::TRACK_UP ? 2 : 1;
  constexpr double largestCellShare = 0.5;
  for (const int cell : chart->getBestFittingAreaList(bounds.northWest, bounds.southEast, largestCellShare))
    drawAreaBackgrounds(frame, *chart, cell, bounds, depth);
  return isAnyDrawn;
}

void RasterLayer::drawAreaBackgrounds(const MapFrame& frame, IChart& chart, int cell,
                                      const ChartRectangle& bounds, int depth) {
  const IArea* area = chart.getArea(cell);
  if (!area || !area->Overlap(bounds.northWest, bounds.southEast)) return;
  if (depth > 0 && !area->isLeaf()) {
    for (const int child : area->getChildren()) drawAreaBackgrounds(frame, chart, child, bounds, depth - 1);
  } else if (ITexture* image = getImage(chart, frame.settings.bgType, cell)) {
    drawImage(frame, image, {area->getNWEdge(), area->getSEEdge()});
  }
}

void RasterLayer::drawImage(const MapFrame& frame, ITexture* image, const ChartRectangle& place) {
  Drawer2D& drawer = *context.getDrawer();
  const TurnedDrawing turned(drawer, frame.view);
  const irr::core::rectf pixels = frame.view.getProjection().toPixels(place);
  drawer.setColor(irr::video::SColor(frame.alpha, 255, 255, 255));
  drawer.setTextureWrap(irr::video::ETC_CLAMP, irr::video::ETC_CLAMP);
  drawer.draw(image, pixels.UpperLeftCorner, pixels.getSize(), 0, {0, 0});
  drawer.setTextureWrap(irr::video::ETC_REPEAT, irr::video::ETC_REPEAT);
  drawer.setColor(0xFFFFFFFF);
  isAnyDrawn = true;
}
