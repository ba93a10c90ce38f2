/*
 * Derives a tile's parent, corners, file name and content from its column, row and zoom level.
 */
#include "chart/tiles/OSMTileIndex.h"

#include <ostream>

#include "chart/tiles/TileCoordinates.h"

OSMTileIndex OSMTileIndex::getParent() const {
  // Tile 5, 3 at zoom 3 lies in tile 2, 1 at zoom 2.
  return zoom == 0 ? *this : OSMTileIndex{x / 2, y / 2, std::uint8_t(zoom - 1)};
}

TileContent OSMTileIndex::getContent() const {
  // The shift leaves something when x or y is 2^zoom or more, which would read another tile's
  // bits.
  if (zoom > TileContentTable::highestZoom || (x | y) >> zoom) return TileContent::DETAILED;
  const std::size_t bit = TileContentTable::getBit(x, y, zoom);
  // Tile 1, 1 at zoom 1 has bit 22: byte 2, shifted by 6.
  return TileContent(tileContentTable[bit / 8] >> bit % 8 & 3);
}

ChartPosition OSMTileIndex::getNWCorner() const {
  return {calcTileLongitude(x, getTilesPerSide(zoom)), calcTileLatitude(y, getTilesPerSide(zoom))};
}

// In the last column x + 1 equals the number of columns, which gives longitude 180 as it should.
ChartPosition OSMTileIndex::getSECorner() const { return OSMTileIndex{x + 1, y + 1, zoom}.getNWCorner(); }

std::string OSMTileIndex::getFileName() const {
  return std::to_string(zoom) + '/' + std::to_string(x) + '/' + std::to_string(y) + ".png";
}

std::ostream& operator<<(std::ostream& stream, const OSMTileIndex& tile) {
  // Without the cast the zoom would be printed as a character.
  return stream << "x: " << tile.x << " y: " << tile.y << " z: " << int(tile.zoom);
}
