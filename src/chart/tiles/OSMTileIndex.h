#pragma once

#include <compare>
#include <cstdint>
#include <iosfwd>
#include <string>
#include <tuple>

#include "chart/tiles/TileContent.h"
#include "core/math/ChartPosition.h"

// A map tile. At each zoom level the world is cut into 2^zoom columns and as many rows.
struct OSMTileIndex {
  std::uint32_t x = 0;  // eastward from longitude -180
  std::uint32_t y = 0;  // southward from the northern edge
  std::uint8_t zoom = 0;

  // The whole world is its own parent.
  OSMTileIndex getParent() const;
  // Beyond the table's zoom levels every tile is detailed.
  TileContent getContent() const;
  ChartPosition getNWCorner() const;
  ChartPosition getSECorner() const;
  // "zoom/x/y.png": the path below the tile folder, and below a server's address.
  std::string getFileName() const;

  bool operator==(const OSMTileIndex&) const = default;
  std::strong_ordering operator<=>(const OSMTileIndex& other) const {
    return std::tie(zoom, x, y) <=> std::tie(other.zoom, other.x, other.y);
  }
};

std::ostream& operator<<(std::ostream& stream, const OSMTileIndex& tile);
