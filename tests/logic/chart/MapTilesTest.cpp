/*
 * Checks the arithmetic of map tiles, from the number of a single tile up to the list for a whole
 * frame. The middle tests sort tiles by content and cover rectangles; the last one drives a
 * MapView through many zooms and latitudes. tileAt turns a longitude and latitude into a tile,
 * both to name the expected tiles and to look up the corners of the view in the list.
 */
#include <gtest/gtest.h>

#include <sstream>

#include "chart/tiles/TileCoordinates.h"
#include "chart/tiles/TileCover.h"
#include "map2d/layers/TilesInView.h"
#include "map2d/view/MapView.h"

namespace {

using enum TileContent;
using Tiles = std::vector<OSMTileIndex>;

// A zoom level has 2^zoom tiles along each axis, so the default 11 gives 2048.
OSMTileIndex tileAt(double longitude, double latitude, int zoom = 11) {
  return {calcXTileCoord(longitude, 1u << zoom), calcYTileCoord(latitude, 1u << zoom), std::uint8_t(zoom)};
}

TEST(MapTiles, LieWhereTheWebsMapsHaveThem) {
  EXPECT_EQ(tileAt(13.3777, 52.5163, 17), (OSMTileIndex{70406, 42987, 17}));  // the Brandenburg Gate
  EXPECT_EQ(OSMTileIndex().getNWCorner().longitude, -180);
  EXPECT_NEAR(OSMTileIndex().getNWCorner().latitude, 85.05112878, 1e-7);
  // Zoom 2 has four columns of 90 degrees, so the east edge of column 2 is -180 + 3 * 90 = 90.
  EXPECT_EQ((OSMTileIndex{2, 0, 2}).getSECorner().longitude, 90);
  EXPECT_NEAR((OSMTileIndex{2, 0, 2}).getSECorner().latitude, 66.51326044, 1e-7);
  EXPECT_EQ(OSMTileIndex().getParent(), OSMTileIndex());

  std::ostringstream line;
  // Halving 3 and 2 gives 1 and 1. The walk ends before the tile of zoom 0, which is its own
  // parent and would never lead further.
  runForThisAndParents([&](const OSMTileIndex& tile) { line << tile << ';'; }, {3, 2, 2});
  EXPECT_EQ(line.str(), "x: 3 y: 2 z: 2;x: 1 y: 1 z: 1;");
}

TEST(MapTiles, OnlyOpenSeaAndAntarcticaAreOfOneKind) {
  // DETAILED is also the answer where no single kind can be vouched for: small islands, zooms
  // finer than 11, and numbers such as 5000 that are outside the 2048 columns of zoom 11.
  const struct {
    const char* name;
    OSMTileIndex tile;
    TileContent content;
  } cases[] = {
      {"Atlantic", tileAt(-40, 30), WATER},
      {"Pacific, coarse", tileAt(-130, -40, 5), WATER},
      {"Ionian Sea", tileAt(18.5, 36), WATER},
      {"west of 180", tileAt(179.95, 5), WATER},
      {"Arctic Ocean", tileAt(-150, 84.9), WATER},
      {"Antarctica", tileAt(100, -80), ICE},
      {"Sahara", tileAt(10, 23), DETAILED},
      {"Greenland", tileAt(-40, 75), DETAILED},
      {"Caspian Sea", tileAt(51, 39), DETAILED},
      {"Wake", tileAt(166.637, 19.282), DETAILED},
      {"Ascension", tileAt(-14.39, -7.97), DETAILED},
      {"Midway", tileAt(-177.38, 28.2), DETAILED},
      {"Heligoland", tileAt(7.915, 54.185), DETAILED},
      {"Wake, coarse", tileAt(166.637, 19.282, 6), DETAILED},
      {"too fine", tileAt(-40, 30, 12), DETAILED},
      {"a quarter of the world", {0, 1, 1}, DETAILED},
      {"no tile", {5000, 5000, 11}, DETAILED},
  };
  for (const auto& expected : cases) EXPECT_EQ(expected.tile.getContent(), expected.content) << expected.name;
}

TEST(MapTiles, CoverARectangleEachOnceAlsoAcross180DegreesAndAtThePoles) {
  const auto cover = [](ChartPosition northWest, ChartPosition southEast, double pixels) {
    Tiles tiles;
    addBestResolutionTileIndices(tiles, northWest, southEast, 1, pixels, 3);
    return tiles;
  };
  // Columns of zoom 3 are 45 degrees wide: 170 falls into the last, 7, and -170 into the first, 0.
  // The list runs eastwards across the date line.
  EXPECT_EQ(cover({170, 10}, {-170, 5}, 1e6), (Tiles{{7, 3, 3}, {0, 3, 3}}));
  // Latitudes beyond the map's edge at about 85.05 degrees stay in the last row, 7.
  EXPECT_EQ(cover({-10, -84}, {10, -90}, 1e6), (Tiles{{3, 7, 3}, {4, 7, 3}}));
  // 65536 is 256 * 256, the pixels of one tile. One pixel more calls for the next zoom.
  EXPECT_EQ(cover({-180, 90}, {180, -90}, 65536), Tiles(1));
  EXPECT_EQ(cover({-180, 90}, {180, -90}, 65537), (Tiles{{0, 0, 1}, {0, 1, 1}, {1, 0, 1}, {1, 1, 1}}));
}

TEST(MapTiles, OfOneFrameFitIntoTheirCacheAtEveryZoomAndLatitude) {
  constexpr std::size_t capacity = 320;
  MapView view({1920, 1080}, 50);
  view.setPanel({0, 0, 1920, 1080});
  for (const double latitude : {0, 50, 70, 83})
    for (double zoom = MapView::lowestZoom; zoom < 0.1; zoom *= 1.2) {
      view.setAircraft({10, latitude}, 40);
      view.setMode(MapView::TRACK_UP);
      view.setZoom(zoom);
      view.updateResolution();
      const Tiles tiles = listTilesInView(view, capacity);
      ASSERT_LE(tiles.size(), capacity) << latitude << " " << zoom;
      for (const auto& corner : {irr::core::vector2df(0, 1080), {1920, 1080}, {1920, 0}, {0, 0}}) {
        const ChartPosition place = view.toPosition(corner);
        // The corner is looked up at the zoom of the first tile, so a frame's tiles must share one
        // zoom. An empty list makes at() throw, which fails the test.
        const bool isCovered =
            std::ranges::count(tiles, tileAt(place.longitude, place.latitude, tiles.at(0).zoom));
        EXPECT_TRUE(isCovered || place.latitude > 85) << latitude << " " << zoom;
      }
    }
}

}  // namespace
