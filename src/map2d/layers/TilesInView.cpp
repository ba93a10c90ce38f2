/*
 * Chooses tiles for the whole area that any heading could show and then drops those outside the
 * present view.
 */
#include "map2d/layers/TilesInView.h"

#include "chart/tiles/TileCover.h"
#include "map2d/view/MapView.h"

std::vector<OSMTileIndex> listTilesInView(const MapView& view, std::size_t cacheCapacity) {
  constexpr double pixelsOfAScreen = 1280 * 720;  // a screen with more pixels shows the same tiles enlarged
  const double share = double(view.getPanel().getArea()) / view.getScreenSize().getArea();
  const double widening = view.getMode() == MapView::TRACK_UP ? 2 : 1;
  const ChartRectangle bounds = view.getProjectionForAnyHeading().getBoundsWithMargin();

  std::vector<OSMTileIndex> tiles;
  int highestZoom = TileContentTable::highestZoom;
  // Each pass lowers the highest permitted zoom by one until the list fits: a panel of half the
  // screen may use 50 tiles of a cache of 100. After zoom 0 the list is taken as it is.
  do {
    tiles.clear();
    addBestResolutionTileIndices(tiles, bounds.northWest, bounds.southEast, share * widening, pixelsOfAScreen,
                                 highestZoom--);
  } while (double(tiles.size()) > share * double(cacheCapacity) && highestZoom >= 0);

  const irr::core::rectf shown = view.getShownPixels();
  std::erase_if(tiles, [&](const OSMTileIndex& tile) {
    return !shown.isRectCollided(view.getProjection().toPixels({tile.getNWCorner(), tile.getSECorner()}));
  });
  return tiles;
}
