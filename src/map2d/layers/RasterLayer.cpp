/*
 * Draws stored map tiles and, over them, raster charts, each image stretched over the rectangle
 * that it covers on the map. draw() puts down the tiles first and then walks the tree of chart
 * areas from the best fitting cells downwards. Both paths end in drawImage() and report through
 * the shared isAnyDrawn, which draw() resets before it draws and then returns.
 */
#include "map2d/layers/RasterLayer.h"

#include "chart/IChart.h"
#include "gui/EngineHelpers.h"
#include "map2d/MapFrame.h"
#include "map2d/layers/TilesInView.h"
#include "map2d/view/TurnedDrawing.h"
#include "planning/IPlanningContext.h"

using irr::video::ITexture;

RasterLayer::RasterLayer(IPlanningContext& context)
    : context(context),
      plainTiles{nullptr, getPictureTexture(context, "media/osmWater.png"),
                 getPictureTexture(context, "media/osmLand.png"),
                 getPictureTexture(context, "media/osmIce.png")} {}

static bool hasTiles(const MapFrame& frame) { return frame.conditions.style == Style2D::LIGHT_TILES; }

// With the setting "automatic", raster charts are shown only in the style that is made for map tiles.
static bool hasCharts(const MapFrame& frame) {
  if (frame.settings.rasterKind == IArea::AUTOMATIC) return hasTiles(frame);
  return frame.settings.rasterKind != IArea::NO_BACKGROUND;
}

bool RasterLayer::isWanted(const MapFrame& frame) { return hasTiles(frame) || hasCharts(frame); }

// A fixed kind is taken or nothing. Automatic takes the first kind for which the cell has a
// picture, VFR before the low and then the high IFR chart.
static ITexture* getImage(IChart& chart, IArea::RasterKind wanted, int cell) {
  if (wanted != IArea::AUTOMATIC) return chart.getTexture(wanted, cell);
  for (const IArea::RasterKind kind : {IArea::VFR, IArea::IFR_LOW, IArea::IFR_HIGH})
    if (ITexture* image = chart.getTexture(kind, cell)) return image;
  return nullptr;
}

bool RasterLayer::draw(const MapFrame& frame) {
  IChart* chart = context.getChart();
  if (!chart) return false;
  isAnyDrawn = false;
  if (hasTiles(frame)) drawTileBackgrounds(frame, *chart);
  if (!hasCharts(frame)) return isAnyDrawn;
  // The bounds hold the panel at any heading, so the choice of cells doesn't change while a
  // track-up map turns.
  const ChartRectangle bounds = frame.view.getProjectionForAnyHeading().getBoundsWithMargin();
  // In track up the bounds are larger, which gives coarser cells. One more level makes up for that.
  const int depth = frame.view.getMode() == MapView::TRACK_UP ? 2 : 1;
  constexpr double largestCellShare = 0.5;
  for (const int cell : chart->getBestFittingAreaList(bounds.northWest, bounds.southEast, largestCellShare))
    drawAreaBackgrounds(frame, *chart, cell, bounds, depth);
  return isAnyDrawn;
}

// Looks for a stored image even where the table of land and sea says "sea", since the table lacks small
// islands.
void RasterLayer::drawTileBackgrounds(const MapFrame& frame, IChart& chart) {
  for (const OSMTileIndex& tile : listTilesInView(frame.view, chart.getTileCacheCapacity())) {
    ITexture* stored = chart.getTileTexture(tile);
    // Content 0 has no plain picture, so such a tile is skipped unless a stored image exists.
    if (ITexture* image = stored ? stored : plainTiles[int(tile.getContent())])
      drawImage(frame, image, {tile.getNWCorner(), tile.getSECorner()});
    if (stored) isAnyDrawn = true;
  }
}

void RasterLayer::drawAreaBackgrounds(const MapFrame& frame, IChart& chart, int cell,
                                      const ChartRectangle& bounds, int depth) {
  const IArea* area = chart.getArea(cell);
  if (!area || !area->Overlap(bounds.northWest, bounds.southEast)) return;
  // Only the last level reached is drawn: with a depth of 1 the children replace their parent,
  // while a leaf above that level stands for itself.
  if (depth > 0 && !area->isLeaf()) {
    for (const int child : area->getChildren()) drawAreaBackgrounds(frame, chart, child, bounds, depth - 1);
  } else if (ITexture* image = getImage(chart, frame.settings.rasterKind, cell)) {
    drawImage(frame, image, {area->getNWCorner(), area->getSECorner()});
    isAnyDrawn = true;
  }
}

void RasterLayer::drawImage(const MapFrame& frame, ITexture* image, const ChartRectangle& place) {
  Drawer2D& drawer = *context.getDrawer();
  const TurnedDrawing turned(drawer, frame.view);
  const irr::core::rectf pixels = frame.view.getProjection().toPixels(place);
  drawer.setColor(irr::video::SColor(frame.alpha, 255, 255, 255));
  // With repeated textures, filtering would mix in the opposite edge and show seams between
  // neighbouring images. Wrapping and colour are set back below, as the drawer is shared.
  drawer.setTextureWrap(irr::video::ETC_CLAMP, irr::video::ETC_CLAMP);
  drawer.draw(image, pixels.UpperLeftCorner, pixels.getSize(), 0, {0, 0});
  drawer.setTextureWrap(irr::video::ETC_REPEAT, irr::video::ETC_REPEAT);
  drawer.setColor(0xFFFFFFFF);
}
