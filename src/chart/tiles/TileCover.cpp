/*
 * Lists the tiles that cover a rectangle, at one zoom level or at several. Longitudes are first
 * made to ascend, so a rectangle across longitude 180 becomes one run of columns, which are
 * wrapped back into the world only when a tile is handed out.
 */
#include "chart/tiles/TileCover.h"

#include "chart/tiles/TileCoordinates.h"
#include "core/math/Angles.h"

// Brings the longitudes into ascending order, from 0 on. A full circle stays a full circle.
static void letLongitudesAscend(ChartPosition& northWest, ChartPosition& southEast) {
  // From 170 to -170 the width is -340, which becomes 20, so the rectangle goes from 170 to 190. A
  // full circle is kept apart, since as an angle 360 equals 0.
  const double width = southEast.longitude - northWest.longitude;
  northWest.longitude = Angle0to360(northWest.longitude);
  southEast.longitude = northWest.longitude + (width >= 360 ? 360 : Angle0to360(width));
}

void runForTilesAtZoom(const TileAction& action, ChartPosition northWest, ChartPosition southEast, int zoom) {
  const std::uint32_t n = getTilesPerSide(zoom);
  const std::uint32_t west = calcXTileCoord(northWest.longitude, n);
  // From 180 to 540 with 4 tiles a side, west is 4 and east would be 8, the first column again.
  // The limit makes it 7.
  const std::uint32_t east = std::min(calcXTileCoord(southEast.longitude, n), west + n - 1);
  const std::uint32_t north = calcYTileCoord(northWest.latitude, n),
                      south = calcYTileCoord(southEast.latitude, n);
  for (std::uint32_t x = west; x <= east; ++x)
    for (std::uint32_t y = north; y <= south; ++y) action({x % n, y, std::uint8_t(zoom)});
}

void runForEachTile(const TileAction& action, ChartPosition northWest, ChartPosition southEast,
                    int highestZoom) {
  letLongitudesAscend(northWest, southEast);
  for (int zoom = 0; zoom <= highestZoom; ++zoom) runForTilesAtZoom(action, northWest, southEast, zoom);
}

void runForThisAndParents(const TileAction& action, OSMTileIndex tile) {
  // The action comes before the test, so a tile at zoom 0 is still handed out once.
  do {
    action(tile);
    tile = tile.getParent();
  } while (tile.zoom > 0);
}

void addBestResolutionTileIndices(std::vector<OSMTileIndex>& tiles, ChartPosition northWest,
                                  ChartPosition southEast, double share, double pixels, int highestZoom) {
  constexpr double wholeWorld = 360 * 180, pixelsOfATile = 256 * 256;
  letLongitudesAscend(northWest, southEast);
  const double squareDegrees =
      (northWest.latitude - southEast.latitude) * (southEast.longitude - northWest.longitude);
  // Each zoom level has four times the pixels of the one before. For the whole world and 1,000,000
  // wanted pixels, 65,536 and 262,144 are too few, and zoom 2 with 1,048,576 is taken. A rectangle
  // without area ends at highestZoom.
  const double pixelsAtZoom0 = pixelsOfATile * std::min(squareDegrees / wholeWorld, 1.0);
  int zoom = 0;
  while (zoom < highestZoom && std::ldexp(pixelsAtZoom0, 2 * zoom) < share * pixels) ++zoom;
  runForTilesAtZoom([&](const OSMTileIndex& tile) { tiles.push_back(tile); }, northWest, southEast, zoom);
}
