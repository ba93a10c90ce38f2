#include "map2d/layers/TilesInView.h"

#include "chart/tiles/TileCover.h"
#include "map2d/view/MapView.h"

// Of the projection: the box round the panel as it is turned.
static irr::core::rectf getShownPixels(const MapView& view) {
  const irr::core::dimension2df size(view.getPanel().getSize());
  const irr::core::vector2df first = view.turnBack({0, 0});
  irr::core::rectf box(first, first);
  for (const auto& corner :
       {irr::core::vector2df(size.Width, 0), {0, size.Height}, {size.Width, size.Height}})
    box.addInternalPoint(view.turnBack(corner));
  return box;
}

std::vector<OSMTileIndex> listTilesInView(const MapView& view, std::size_t cacheCapacity) {
  constexpr double pixelsOfAScreen = 1280 * 720;  // a finer screen shows the same tiles larger
  const double share = double(view.getPanel().getArea()) / view.getScreenSize().getArea();
  const double widening = view.getMode() == MapView::TRACK_UP ? 2 : 1;
  const ChartRectangle bounds = view.getProjectionForAnyHeading().getBoundsWithMargin();

  std::vector<OSMTileIndex> tiles;
  int highestZoom = TileContentTable::highestZoom;
  do {
    tiles.clear();
    addBestResolutionTileIndices(tiles, bounds.northWest, bounds.southEast, share * widening, pixelsOfAScreen,
                                 highestZoom--);
  } while (double(tiles.size()) > share * double(cacheCapacity) && highestZoom >= 0);

  const irr::core::rectf shown = getShownPixels(view);
  std::erase_if(tiles, [&](const OSMTileIndex& tile) {
    return !shown.isRectCollided(view.getProjection().toPixels({tile.getNWEdge(), tile.getSEEdge()}));
  });
  return tiles;
}
